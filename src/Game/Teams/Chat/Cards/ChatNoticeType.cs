/*
 * Numbers match ChatMessageType, because DataGuildChatNotice casts the message's type directly.
 */
namespace Community.Guild.Data;

public enum ChatNoticeType { Join = 52, Leave = 53, Ban = 54, Reject = 55 }

using Velmorra.Chat;

namespace Community.Guild.Data;

/// <summary>A notice that somebody has joined or left the team, or was removed or refused.</summary>
public sealed class DataGuildChatNotice(ReceiveMessage message) : DataGuildCard(message)
{
    readonly ExtraParam about = message.Extra<ExtraParam>();

    public override string Sender => about.memberName;
    public long MemberUID => about.memberID;
    public override ChatType Type => ChatType.Notice;
    public ChatNoticeType NoticeType { get; } = (ChatNoticeType)message.message_type;
}

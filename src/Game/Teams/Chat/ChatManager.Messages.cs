using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Chat.Feature;
using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Turns the chat's messages into cards.</summary>
public sealed partial class ChatManager
{
    /// <summary>The time of the oldest message so far, even if it has no card. 0 if there is no message.</summary>
    long oldest;
    bool _isLastPage;

    /// <summary>Loads the next page of older messages, unless a page is already loading.</summary>
    public void RequestHistory()
    {
        if (_isLastPage || oldest == 0 || _chat is not { isInitCreateChat: true }) return;
        _chat.isInitCreateChat = false;
        _chat.RequestHistory(oldest);
    }

    void OnHistory(ReceiveHistory page)
    {
        isPast = true;
        foreach (var message in page.items)
            if (AddMessage(message) != null) View.RefreshChatHistory();
        isPast = false;
        // The next page holds messages from before this time, even if nothing on the current page could be read.
        long end = page.lastItemTime >= 0 ? page.lastItemTime : page.items.Select(static message => message.timestamp).Append(oldest).Min();
        _isLastPage = page.isLastPage || end >= oldest;
        oldest = end;
        _chat!.isInitCreateChat = true;
    }

    void OnMessage(ReceiveMessage message)
    {
        if (oldest == 0) oldest = message.timestamp;
        HearOwn(message);
        if (AddMessage(message) is { } card) View.SetRefreshChatUi(card);
        if (message.Type == ChatMessageType.TEAM_CHANGED && message.uid != PlayerDataManager.UserID) MNTeam.Show(static _ => MNTeam.LoadMyTeam());
        // An old message about a removal doesn't count, because the player has joined again since.
        if (message.Type is ChatMessageType.BAN or ChatMessageType.GUILD_NOTICE && message.uid == PlayerDataManager.UserID && !isPast) Leave();
    }

    /// <summary>Turns a message into a card. Null if the message needs no card, already has a card, or can't be read.</summary>
    IDataGuildChat? AddMessage(ReceiveMessage message)
    {
        if (Cards.ContainsKey(message.timestamp)) return null;
        try
        {
            if (Read(message) is not { } card) return null;
            Cards.Add(card.Key, card);
            if (card is not (DataGuildChat or DataGuildChatNotice)) View.RefreshHeart();
            return card;
        }
        catch (Exception error) when (ChatConvert.IsUnreadable(error))
        {
            Log.Warning($"A {message.Type} of the chat can't be read: {error.Message}");
            return null;
        }
    }

    IDataGuildChat? Read(ReceiveMessage message) => message.Type switch
    {
        ChatMessageType.NOTICE or ChatMessageType.MESSAGE => new DataGuildChat(message),
        ChatMessageType.REQ_JOIN => ReadWish(message),
        ChatMessageType.GUILD_NOTICE or ChatMessageType.JOIN or ChatMessageType.LEAVE
            or ChatMessageType.BAN or ChatMessageType.JOIN_REJECT => ReadNotice(message),
        ChatMessageType.REQ_ENERGY => ReadRequest(message),
        ChatMessageType.HELP_ENERGY => ReadHelp(message),
        ChatMessageType.BUY_VIP_PASS => ReadGift(message),
        _ => null,
    };

    /// <summary>
    /// Makes a card from a request to join. Null if the player is neither leader nor co-leader, or if the same person's request already has
    /// a card.
    /// </summary>
    static DataGuildChatJoinRequest? ReadWish(ReceiveMessage message) =>
        GuildManager.Instance.FindMemberType(PlayerDataManager.UserID) >= (int)GuildMemberType.SubLeader
        && !GuildManager.Instance.AbleJoinRequestUser(message.uid)
            ? new(message) : null;

    DataGuildChatNotice ReadNotice(ReceiveMessage message)
    {
        var notice = new DataGuildChatNotice(message);
        bool isAnswer = message.Type is ChatMessageType.JOIN or ChatMessageType.JOIN_REJECT;
        Forget(isAnswer
            ? GuildManager.Instance.RemoveJoinReq(notice.MemberUID, notice.Key)
            : GuildManager.Instance.RemoveEnergyReq(notice.MemberUID, notice.Key));
        bool isOther = !InitChatActive && message.Type != ChatMessageType.JOIN_REJECT && notice.MemberUID != PlayerDataManager.UserID;
        isJoinElsePlayer |= isOther;
        // If the leader has left, the player may be the new leader.
        if (isOther && !isPast) MNTeam.Show(static _ => MNTeam.LoadMyTeam());
        return notice;
    }

    /// <summary>
    /// Takes the player out of the team after a leader has removed them. During a level this waits for the lobby's team page.
    /// </summary>
    static void Leave()
    {
        if (MNTeam.IsLive && GuildManager.Instance.myGuildinfo is { } team) MNTeam.Instance.ReqLeaveGuild(team, MNTeam.Instance.LeaveSettingUI, isBan: true);
    }

    void Forget(IDataGuildChat? card)
    {
        if (card == null) return;
        View.RemoveCard(card.Key);
        if (card is DataGuildChatEnergy) View.RefreshHeart();
    }
}

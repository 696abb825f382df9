using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Gifts that a member who buys the pass gives to the rest of the team.</summary>
public sealed partial class ChatManager
{
    Engine.Routine? telling;

    /// <summary>Gives the team its gifts. Called when the player has bought the pass.</summary>
    public void GiveGifts()
    {
        if (PlayerDataManager.guild_id == 0) return;
        Dues.Keep(new PassNews());
        TellNews();
    }

    /// <summary>
    /// Tells the team about the gifts. This is repeated with each new connection until the server answers. The server gives the gifts only
    /// once a month, so repeats do no harm.
    /// </summary>
    void TellNews()
    {
        telling?.Stop();
        if (!PlayerDataManager.IsSeasonPass) SettleNews();
        else if (Dues.Of<PassNews>().Count > 0) telling = Run(Announce());
    }

    static void SettleNews() => Dues.Of<PassNews>().ForEach(Dues.Settle);

    /// <summary>
    /// Tells the team about the gifts. First waits until the server knows about the player's pass, because it would refuse otherwise.
    /// </summary>
    IEnumerator<Wait> Announce()
    {
        yield return Wait.Until(() => PlayerDataManager.lastServerData is { is_season_pass: 1 } && IsReady);
        var mates = GuildManager.Instance.member_list
            .Where(static member => member.uid != PlayerDataManager.UserID)
            .Select(static member => new GetUidList(member.uid));
        OnClickHelp(new(new([.. mates], action_type: 1)));
    }

    /// <summary>Sends the team a message about the gifts.</summary>
    public void OnClickHelp(GetChatList record)
    {
        var gifts = record.extra_param;
        SendCustomMessage(ChatMessageType.BUY_VIP_PASS,
            new VerifyVIPPassAction(gifts.payment_id, isSaveMessage: true, gifts.gift_uid_list, gifts.action_type)).Forget();
    }

    /// <summary>
    /// Reads a message about gifts: an offer to the team, or the answer to the player's claim. Returns a card if the player can still claim
    /// a gift.
    /// </summary>
    DataGuildVipPass? ReadGift(ReceiveMessage message)
    {
        var gift = message.Extra<HeartExtraParam>();
        if (gift.requestMessageKey != 0) Pay(gift.requestMessageKey);
        else if (gift.sender_uid == PlayerDataManager.UserID && !isPast) SettleNews();
        return gift.IsFor(PlayerDataManager.UserID) && !GuildHelpListManager.HasHelped(message.timestamp) ? new(message, gift) : null;
    }
}

using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Whoever buys the pass gives each mate something.</summary>
public sealed partial class ChatManager
{
    Engine.Routine? telling;

    /// <summary>The player has bought the pass.</summary>
    public void GiveGifts()
    {
        if (PlayerDataManager.guild_id == 0) return;
        Dues.Keep(new PassNews());
        TellNews();
    }

    /// <summary>Until the server has answered, with each new line again: it gives gifts once a month.</summary>
    void TellNews()
    {
        telling?.Stop();
        if (!PlayerDataManager.IsSeasonPass) SettleNews();
        else if (Dues.Of<PassNews>().Count > 0) telling = Run(Announce());
    }

    static void SettleNews() => Dues.Of<PassNews>().ForEach(Dues.Settle);

    /// <summary>The server gives them for a pass that it knows of.</summary>
    IEnumerator<Wait> Announce()
    {
        yield return Wait.Until(() => PlayerDataManager.lastServerData is { is_season_pass: 1 } && IsReady);
        var mates = GuildManager.Instance.member_list.Where(static member => member.uid != PlayerDataManager.UserID).Select(static member => new GetUidList(member.uid));
        OnClickHelp(new(new([.. mates], action_type: 1)));
    }

    /// <summary>Tells the team that there are gifts.</summary>
    public void OnClickHelp(GetChatList record)
    {
        var gifts = record.extra_param;
        SendCustomMessage(ChatMessageType.BUY_VIP_PASS, new VerifyVIPPassAction(gifts.payment_id, isSaveMessage: true, gifts.gift_uid_list, gifts.action_type)).Forget();
    }

    /// <summary>A gift for the player, or the answer to a claim.</summary>
    DataGuildVipPass? ReadGift(ReceiveMessage message)
    {
        var gift = message.Extra<HeartExtraParam>();
        if (gift.requestMessageKey != 0) Pay(gift.requestMessageKey);
        else if (gift.sender_uid == PlayerDataManager.UserID && !isPast) SettleNews();
        return gift.IsFor(PlayerDataManager.UserID) && !GuildHelpListManager.HasHelped(message.timestamp) ? new(message, gift) : null;
    }
}

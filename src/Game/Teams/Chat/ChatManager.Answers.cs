using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Guild;

namespace Velmorra.Teams;

/// <summary>
/// Lives that the player sends and gifts that the player claims. Each is paid once, when the server has taken it, however late
/// its answer comes.
/// </summary>
public sealed partial class ChatManager
{
    const int HelpCoins = 5, GiftCoins = 50;
    const float Patience = 7;

    /// <summary>Cards whose answer the player will be paid for.</summary>
    readonly HashSet<long> unpaid = [];

    /// <summary>The card that the player waits for. There is one at a time.</summary>
    IDataGuildChat? waiting;
    Engine.Routine? timer;

    public void SendHelp(DataGuildChatEnergy card)
    {
        if (card.AbleHelp) Ask(card, ChatMessageType.HELP_ENERGY, new VerifyHelp((int)card.SenderUID, card.RequestMessageKey, card.Message_id)).Forget();
    }

    public void ClaimGift(DataGuildVipPass card) => Ask(card, ChatMessageType.BUY_VIP_PASS, new VerifyVIPPassGet(
        action_type: 2, PlayerDataManager.guild_id, (int)card.SenderUID, PlayerDataManager.UserID, isSaveMessage: false, card.Payment_id, gift_type: 1, card.Key, card.Message_id)).Forget();

    async Task Ask<T>(IDataGuildChat card, ChatMessageType type, T extra)
    {
        if (waiting != null) return;
        waiting = card;
        unpaid.Add(card.Key);
        MNTeam.ShowLoading();
        timer = Run(GiveUp());
        if (await SendCustomMessage(type, extra) != EnumSendResult.SUCCESS && waiting == card) Fail();
    }

    IEnumerator<Wait> GiveUp()
    {
        yield return Wait.Seconds(Patience);
        Fail();
    }

    void Fail()
    {
        ResetTimer();
        MNTeam.Say("Networt_Error", 120);
    }

    /// <summary>The player doesn't wait any more.</summary>
    void ResetTimer()
    {
        timer?.Stop();
        waiting = null;
        MNTeam.HideLoading();
    }

    void PayHelp(long key)
    {
        GuildHelpListManager.AddSetHelpLocal(key);
        if (!Pay(key, HelpCoins, "RewardByHelp", "RewardByHelp")) return;
        if (GuildManager.Instance.member_list.Find(static member => member.uid == PlayerDataManager.UserID) is { } me) me.assist_count++;
        View.ShowHelpPaid(key, HelpCoins);
    }

    void PayGift(long key)
    {
        if (Pay(key, GiftCoins, "RewardByTeam", "Coin")) View.ShowGiftPaid(key, GiftCoins);
        Discard(key);
    }

    /// <summary>False if that has been done, or another device of the player has asked.</summary>
    bool Pay(long key, int coins, string at, string detail)
    {
        if (waiting?.Key == key) ResetTimer();
        if (!unpaid.Remove(key)) return false;
        PlayerDataManager.ChageHeartData(0, key);
        PlayerDataManager.GetSaveItem(ItemType.Coin, coins, EarnedBy.PurchaseByCoin, at, detail);
        return true;
    }

    /// <summary>A card that the player has dealt with.</summary>
    public void Discard(long key)
    {
        if (Cards.Remove(key)) View.RemoveCard(key);
    }

    /// <summary>Refusals name no card: they are about what the player waits for.</summary>
    void OnError(ReceiveError error)
    {
        View.SetLoading(false);
        switch ((VelmorraGuild.EnumErrorCode)error.statusCode, waiting)
        {
            case (VelmorraGuild.EnumErrorCode.REQUEST_LIFE_COOL_TIME, _):
                isReqHeart = false;
                MNTeam.Say("Team_Request_Error", 120);
                break;
            case (VelmorraGuild.EnumErrorCode.ALREADY_SEND_HELP, DataGuildChatEnergy request):
                ResetTimer();
                GuildHelpListManager.AddSetHelpLocal(request.Key);
                MNTeam.Say("Team_Error_Request_1");
                View.SetRefreshHeartChatUi(request);
                View.RefreshHeart();
                break;
            case (VelmorraGuild.EnumErrorCode.NOT_EXIST_VIP_GIFT, DataGuildVipPass gift):
                ResetTimer();
                Discard(gift.Key);
                break;
        }
    }
}

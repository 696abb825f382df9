using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Guild;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Sends lives to members and claims gifts. The player gets coins for both, once the server has accepted them.</summary>
public sealed partial class ChatManager
{
    const float Patience = 7;

    /// <summary>The card whose answer the player waits for. Null if there is none.</summary>
    IDataGuildChat? waiting;
    Engine.Routine? timer;

    public void SendHelp(DataGuildChatEnergy card)
    {
        if (card.AbleHelp && WaitFor(card))
            Ask(card, ChatMessageType.HELP_ENERGY, new VerifyHelp((int)card.SenderUID, card.RequestMessageKey, card.Message_id)).Forget();
    }

    /// <summary>Claims a gift. First asks the server whether the player has claimed it already, perhaps on another device.</summary>
    public void ClaimGift(DataGuildVipPass card)
    {
        if (WaitFor(card)) PlayerDataManager.GetHelpHeart(() =>
        {
            PayLate();
            if (waiting != card) return;
            if (Cards.ContainsKey(card.Key)) Ask(card, ChatMessageType.BUY_VIP_PASS, new VerifyVIPPassGet(
                action_type: 2, PlayerDataManager.guild_id, (int)card.SenderUID, PlayerDataManager.UserID,
                isSaveMessage: false, card.Payment_id, gift_type: 1, card.Key, card.Message_id)).Forget();
            else ResetTimer();
        });
    }

    /// <summary>
    /// Blocks the screen until the server answers about a card, for a few seconds at most. False if the player already waits for an answer.
    /// </summary>
    bool WaitFor(IDataGuildChat card)
    {
        if (waiting != null) return false;
        waiting = card;
        MNTeam.ShowLoading();
        timer = Run(GiveUp());
        return true;
    }

    async Task Ask<T>(IDataGuildChat card, ChatMessageType type, T extra)
    {
        ChatReward.Expect(card);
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
        UIManagerLobby.Say("Networt_Error", 120);
    }

    /// <summary>Stops waiting for an answer, and unblocks the screen.</summary>
    void ResetTimer()
    {
        timer?.Stop();
        waiting = null;
        MNTeam.HideLoading();
    }

    /// <summary>
    /// Gives the player the coins for a life or a gift that the server has accepted. Gives nothing if the player sent or claimed it on
    /// another device.
    /// </summary>
    void Pay(long key)
    {
        if (waiting?.Key == key) ResetTimer();
        GuildHelpListManager.AddSetHelpLocal(key);
        if (ChatReward.All.Find(reward => reward.key == key) is { } reward)
        {
            reward.Pay();
            View.ShowPaid(key, reward.Coins);
        }
        if (Cards.GetValueOrDefault(key) is DataGuildVipPass) Discard(key);
    }

    /// <summary>Asks the server which lives and gifts it has accepted, and pays the coins that are still due for them.</summary>
    public void PayLeftovers() => PlayerDataManager.GetHelpHeart(PayLate);

    void PayLate()
    {
        foreach (var reward in ChatReward.All)
        {
            if (PlayerDataManager.FindHeartData(0, reward.key)) Pay(reward.key);
            else if (reward.IsLost) Dues.Settle(reward);
        }
        foreach (var card in Cards.Values.Where(static card => PlayerDataManager.FindHeartData(0, card.Key)).ToList())
        {
            if (card is DataGuildChatEnergy request) ShowHelp(request);
            else Discard(card.Key);
        }
    }

    void ShowHelp(DataGuildChatEnergy request)
    {
        View.SetRefreshHeartChatUi(request);
        View.RefreshHeart();
    }

    /// <summary>Removes a card that the player has dealt with.</summary>
    public void Discard(long key)
    {
        if (Cards.Remove(key)) View.RemoveCard(key);
    }

    /// <summary>
    /// Handles a refusal by the chat's server. The refusal doesn't name a card, so it is applied to the card that waits for an answer.
    /// </summary>
    void OnError(ReceiveError error)
    {
        View.SetLoading(false);
        switch ((VelmorraGuild.EnumErrorCode)error.statusCode, waiting)
        {
            case (VelmorraGuild.EnumErrorCode.REQUEST_LIFE_COOL_TIME, _):
                isReqHeart = false;
                UIManagerLobby.Say("Team_Request_Error", 120);
                break;
            case (VelmorraGuild.EnumErrorCode.ALREADY_SEND_HELP, DataGuildChatEnergy request):
                ResetTimer();
                GuildHelpListManager.AddSetHelpLocal(request.Key);
                UIManagerLobby.Say("Team_Error_Request_1");
                ShowHelp(request);
                // The player's coins may still be due, if the answer to an earlier try was lost.
                PayLeftovers();
                break;
            case (VelmorraGuild.EnumErrorCode.NOT_EXIST_VIP_GIFT, DataGuildVipPass gift):
                ResetTimer();
                Discard(gift.Key);
                break;
            case (VelmorraGuild.EnumErrorCode.UNAUTHORIZED_GUILD_ACTION, _):
                SettleNews();
                break;
            // Our own server refuses a card for no other reason, but another chat server may.
            case (_, not null):
                ResetTimer();
                UIManagerLobby.Say(GuildManager.GetGuildToastMessageKey(error.statusCode), 120);
                break;
        }
    }
}

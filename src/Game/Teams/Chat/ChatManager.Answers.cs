using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Guild;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Lives that the player sends and gifts that the player claims, until the server has taken or refused them.</summary>
public sealed partial class ChatManager
{
    const float Patience = 7;

    /// <summary>The card about which the player waits for an answer; null if there is none. One at a time.</summary>
    IDataGuildChat? waiting;
    Engine.Routine? timer;

    public void SendHelp(DataGuildChatEnergy card)
    {
        if (card.AbleHelp && WaitFor(card))
            Ask(card, ChatMessageType.HELP_ENERGY, new VerifyHelp((int)card.SenderUID, card.RequestMessageKey, card.Message_id)).Forget();
    }

    /// <summary>
    /// Claims a gift, after asking the server whether it was claimed before: that may have been on another device, or before a restart.
    /// </summary>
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

    /// <summary>Blocks the screen until the server has answered about a card. False if the player waits for another already.</summary>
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

    /// <summary>Ends the wait for an answer.</summary>
    void ResetTimer()
    {
        timer?.Stop();
        waiting = null;
        MNTeam.HideLoading();
    }

    /// <summary>
    /// Pays the coins for a card, once the server has accepted the life that the player sent or the gift that the player claimed. If that
    /// was done on another device, there is nothing to pay here.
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

    /// <summary>Asks the server for all lives and gifts that it has accepted, and pays those whose answer was lost.</summary>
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
    /// Handles a refusal by the chat's server. The refusal doesn't name a card, so the game assumes that it is about the card for which the
    /// player waits.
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
                // The answer to an earlier try may have been lost.
                PayLeftovers();
                break;
            case (VelmorraGuild.EnumErrorCode.NOT_EXIST_VIP_GIFT, DataGuildVipPass gift):
                ResetTimer();
                Discard(gift.Key);
                break;
            case (VelmorraGuild.EnumErrorCode.UNAUTHORIZED_GUILD_ACTION, _):
                SettleNews();
                break;
            // Our server has no other reason to refuse a card, but another chat server may have one.
            case (_, not null):
                ResetTimer();
                UIManagerLobby.Say(GuildManager.GetGuildToastMessageKey(error.statusCode), 120);
                break;
        }
    }
}

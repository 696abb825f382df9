using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Adds, changes and removes the chat's cards.</summary>
sealed partial class TeamTalk
{
    const float FullSeconds = 0.5f;

    public void SetRefreshChatUi(IDataGuildChat card)
    {
        cards.CreateChat(card, insert: false);
        ShowEmpty();
    }

    public void HearLate(string text) => input.Hear(text);

    public void RefreshChatHistory()
    {
        cards.CreateChat(GuildManager.Instance.dicGuildChatList.First().Value, insert: true);
        ShowEmpty();
    }

    /// <summary>Updates the card of a request for lives. A full request stays visible for a moment before its card disappears.</summary>
    public void SetRefreshHeartChatUi(DataGuildChatEnergy card)
    {
        (cards.Find(card.Key) as HeartSlot)?.SetRefreshHeartUI();
        if (card.IsFull) MNTeam.Instance.Run(RemoveLater(card.Key));
    }

    IEnumerator<Wait> RemoveLater(long key)
    {
        yield return Wait.Seconds(FullSeconds);
        RemoveCard(key);
    }

    public void RemoveCard(long key)
    {
        cards.Remove(key);
        RefreshHeart();
        ShowEmpty();
    }

    public void RemoveAllChat()
    {
        cards.Clear();
        ShowEmpty();
    }

    /// <summary>
    /// Shows the coins that the player gets. Also updates the list of members, which shows how many lives each member has sent.
    /// </summary>
    public void ShowPaid(long key, int coins)
    {
        GetCoinEffectChat(key, coins);
        MNTeam.Instance.SettingUI();
    }

    /// <summary>Lets coins fly from a card to the lobby's counter, if the card is on the screen.</summary>
    void GetCoinEffectChat(long key, int coins)
    {
        if (cards.Find(key) is { Source: { IsRunning: true } source } && PopupNeeds.Lobby.GetRewardItemPos(ItemType.Coin) is { } counter)
            RewardFlights.SendCoins(coins, ItemGetTween.FromScreen(source.ToScreen(default)), counter, null);
    }
}

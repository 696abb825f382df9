using Community.Guild.Data;

namespace Velmorra.Teams;

/// <summary>What shows the chat, while the player is in the lobby.</summary>
public interface IChatView
{
    /// <summary>A new card, at the bottom.</summary>
    void SetRefreshChatUi(IDataGuildChat card) { }

    /// <summary>The oldest card has come, at the top.</summary>
    void RefreshChatHistory() { }

    /// <summary>Another life has come. A card that is full has left the store already.</summary>
    void SetRefreshHeartChatUi(DataGuildChatEnergy card) { }

    /// <summary>A card has left the store.</summary>
    void RemoveCard(long key) { }

    /// <summary>All cards have left the store.</summary>
    void RemoveAllChat() { }

    /// <summary>Another number of wishes waits for the player's help.</summary>
    void RefreshHeart() { }

    /// <summary>Coins for a life that the player has sent, or from a gift, whose card goes next. They are in the player's record already.</summary>
    void ShowPaid(long key, int coins) { }

    /// <summary>The team has heard a text of the player's after all.</summary>
    void HearLate(string text) { }

    /// <summary>The chat begins again after a pause.</summary>
    void SetLoading(bool isLoading) { }
}

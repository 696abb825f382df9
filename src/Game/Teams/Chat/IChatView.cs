using Community.Guild.Data;

namespace Velmorra.Teams;

/// <summary>Shows the chat while the player is in the lobby.</summary>
public interface IChatView
{
    /// <summary>Shows a new card at the bottom.</summary>
    void SetRefreshChatUi(IDataGuildChat card) { }

    /// <summary>Shows the oldest card, which has just been loaded, at the top.</summary>
    void RefreshChatHistory() { }

    /// <summary>
    /// Updates the card of a request for lives after a life was sent. If the request is full, the card is no longer in the list of cards.
    /// </summary>
    void SetRefreshHeartChatUi(DataGuildChatEnergy card) { }

    /// <summary>Removes a card from the screen.</summary>
    void RemoveCard(long key) { }

    /// <summary>Removes all cards from the screen.</summary>
    void RemoveAllChat() { }

    /// <summary>Updates the number of cards that wait for the player.</summary>
    void RefreshHeart() { }

    /// <summary>
    /// Shows the coins that the player gets for sending a life or claiming a gift. The coins are already in the player's record.
    /// </summary>
    void ShowPaid(long key, int coins) { }

    /// <summary>Handles a text that seemed lost but has reached the team.</summary>
    void HearLate(string text) { }

    /// <summary>Shows or hides the loading sign while the chat reconnects after a pause.</summary>
    void SetLoading(bool isLoading) { }
}

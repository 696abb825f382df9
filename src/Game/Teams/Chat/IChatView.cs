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
    /// Shows that another life has been sent for a request. If it was the last that was needed, the card isn't in the list of cards any
    /// more.
    /// </summary>
    void SetRefreshHeartChatUi(DataGuildChatEnergy card) { }

    /// <summary>Removes a card from the screen.</summary>
    void RemoveCard(long key) { }

    /// <summary>Removes all cards from the screen.</summary>
    void RemoveAllChat() { }

    /// <summary>Updates how many cards wait for the player.</summary>
    void RefreshHeart() { }

    /// <summary>
    /// Shows the coins that the player gets for sending a life or claiming a gift. They are in the player's record already. A gift's card
    /// is removed afterwards.
    /// </summary>
    void ShowPaid(long key, int coins) { }

    /// <summary>Tells that a text which seemed lost has reached the team after all.</summary>
    void HearLate(string text) { }

    /// <summary>Shows or hides that the chat is being connected again after a pause.</summary>
    void SetLoading(bool isLoading) { }
}

namespace Velmorra.Data;

/// <summary>What the scenes show of the player's record.</summary>
public interface IPlayerScreens
{
    /// <summary>Refreshes the lobby's counter of album tickets.</summary>
    void ShowTickets() { }

    /// <summary>
    /// Takes the pass off the lobby and opens the month's last popup. As that closes it pays out and then calls
    /// <see cref="PlayerDataManager.CompleteSeasonPassPayout"/>, which begins the new month.
    /// </summary>
    void EndSeasonPass() { }

    /// <summary>Debug: ends the running level.</summary>
    void EndLevel(bool cleared) { }

    /// <summary>Debug: the toast of a lost connection.</summary>
    void ShowNoInternet() { }
}

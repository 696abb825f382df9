namespace Velmorra.Data;

/// <summary>What the scenes show of the player's record.</summary>
public interface IPlayerScreens
{
    /// <summary>
    /// Pays what wasn't claimed, calls <see cref="PlayerDataManager.CompleteSeasonPassPayout"/>, which begins the new month,
    /// and then shows both. A lobby that is still greeting the player does so later.
    /// </summary>
    void EndSeasonPass() { }

    /// <summary>For tests: the running level ends now.</summary>
    void EndLevel(bool isWon) { }

    /// <summary>For tests: the toast of a lost connection.</summary>
    void SayOffline() { }
}

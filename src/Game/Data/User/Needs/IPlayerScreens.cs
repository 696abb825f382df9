namespace Velmorra.Data;

/// <summary>What the player's record asks the scenes to do.</summary>
public interface IPlayerScreens
{
    /// <summary>
    /// Ends the month of the pass: pays the rewards that weren't claimed, calls <see cref="PlayerDataManager.CompleteSeasonPassPayout"/>,
    /// which begins the new month, and shows both. A lobby that is still greeting the player does so later.
    /// </summary>
    void EndSeasonPass() { }

    /// <summary>For testers: ends the running level at once.</summary>
    void EndLevel(bool isWon) { }

    /// <summary>For testers: shows the message for a lost connection.</summary>
    void SayOffline() { }
}

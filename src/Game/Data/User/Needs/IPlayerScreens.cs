namespace Velmorra.Data;

/// <summary>What the player's record asks the scenes to do.</summary>
public interface IPlayerScreens
{
    /// <summary>
    /// Ends the month of the pass: pays the rewards that weren't claimed, begins the new month with
    /// <see cref="PlayerDataManager.CompleteSeasonPassPayout"/>, and shows the player the payout and the new month. If the lobby
    /// is still greeting the player, it does this later.
    /// </summary>
    void EndSeasonPass() { }

    /// <summary>For testers: ends the running level at once.</summary>
    void EndLevel(bool isWon) { }

    /// <summary>For testers: shows the message for a lost connection.</summary>
    void SayOffline() { }
}

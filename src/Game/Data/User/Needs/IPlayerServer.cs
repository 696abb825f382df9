using System.Text.Json.Nodes;

namespace Velmorra.Data;

/// <summary>The game server, as far as it keeps the player's record. Answers arrive on the main thread.</summary>
public interface IPlayerServer
{
    bool IsStaging => false;

    /// <summary>The player is in the test group that gets help with hard levels.</summary>
    bool HelpsWithDifficulty => false;

    /// <summary>The key of the account that is logged in, with which the player finds the game on any device; empty for a guest.</summary>
    string Account => "";

    /// <summary>
    /// The player id that the account had at its last login on this device. For an account that has never logged in here, it is
    /// the guest's id, since a new account takes over the guest's game. 0 if there is no guest either.
    /// </summary>
    int KnownUser => 0;

    /// <summary>
    /// Tells the team and chat services who the player is. The tokens for these services always come from the live authentication
    /// server, even while the game talks to a staging server.
    /// </summary>
    void SetUser(int uid) { }

    /// <summary>
    /// Uploads what has changed in the record; dropped while the device is offline. Calls back only if the server took it.
    /// </summary>
    void Save(JsonObject difference, Action onSuccess) { }

    /// <summary>
    /// Asks for the final ranking of a talent show; null if there was no answer. False if the server can't be asked now: then
    /// there is no callback.
    /// </summary>
    bool GetFinalRanking(TalentRewardAbleData show, Action<List<RankInfo>?> answered) => false;

    /// <summary>The requests of team members that the player has sent a heart for.</summary>
    void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) { }
}

using System.Text.Json.Nodes;

namespace Velmorra.Data;

/// <summary>What the player's record needs from the game server. Answers arrive on the main thread.</summary>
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
    /// Notes who the player is, and gets the token that proves it to the team and chat services. If the settings name a separate
    /// authentication server, the token comes from the live one, even while the game talks to a staging server.
    /// </summary>
    void SetUser(int uid) { }

    /// <summary>
    /// Uploads the changes in the record. Does nothing while the game is offline or not logged in. The callback runs only if the
    /// server has accepted the changes.
    /// </summary>
    void Save(JsonObject difference, Action onSuccess) { }

    /// <summary>
    /// Requests the final ranking of a talent show. The callback gets null if no answer comes. Returns false if the server can't
    /// be asked now; the callback then never runs.
    /// </summary>
    bool GetFinalRanking(TalentRewardAbleData show, Action<List<RankInfo>?> answered) => false;

    /// <summary>
    /// Asks the server which requests for lives the player has answered, and which gifts to the team the player has taken.
    /// </summary>
    void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) { }
}

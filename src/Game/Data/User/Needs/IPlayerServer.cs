using System.Text.Json.Nodes;

namespace Velmorra.Data;

/// <summary>The game server, as far as it keeps the player's record. Answers arrive on the main thread.</summary>
public interface IPlayerServer
{
    bool IsStaging => false;

    /// <summary>The player is in the test group that gets help with hard levels.</summary>
    bool HelpsWithDifficulty => false;

    /// <summary>That brings the player along to any device; empty for a guest.</summary>
    string Account => "";

    /// <summary>Who that account was at its last login on this device, or else the guest, whose game a new account takes; 0 if there was none.</summary>
    int KnownUser => 0;

    /// <summary>Whose token the team and chat services are asked with; always one of the live authentication server.</summary>
    void SetUser(int uid) { }

    /// <summary>Uploads a difference; dropped while the device is offline. Calls back only if the server took it.</summary>
    void Save(JsonObject difference, Action onSuccess) { }

    /// <summary>How a talent show has ended; null where nobody could say. False if nobody can be asked now: then it doesn't call back.</summary>
    bool GetFinalRanking(TalentRewardAbleData show, Action<List<RankInfo>?> answered) => false;

    /// <summary>The requests of team members that the player has sent a heart for.</summary>
    void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) { }
}

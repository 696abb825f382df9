using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Server.Players;

namespace Velmorra.Tests.Data.User;

/// <summary>Keeps one player's record, and merges uploads into it as the game server does.</summary>
sealed class FakePlayerServer : IPlayerServer
{
    readonly List<Action> answers = [];

    public UserData Stored { get; private set; } = new() { uid = 7, nickname = "Mila" };
    public List<JsonObject> Uploads { get; } = [];
    public int User { get; private set; }
    public bool IsStaging { get; set; }
    public bool HelpsWithDifficulty { get; set; }
    public string Account { get; set; } = "";

    /// <summary>Answers wait until the test delivers them.</summary>
    public bool IsSlow { get; set; }

    /// <summary>Requests get lost on their way.</summary>
    public bool IsOffline { get; set; }

    public void SetUser(int uid) => User = uid;

    public void Save(JsonObject difference, Action onSuccess)
    {
        Uploads.Add(difference);
        if (IsOffline) return;
        Stored = RecordMerge.Apply(Stored, difference);
        if (IsSlow) answers.Add(onSuccess);
        else onSuccess();
    }

    public void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) => onSuccess([new() { request_timestamp = 100 }]);

    public void Deliver(int answer) => answers[answer]();

    public void Set(UserData record) => Stored = record;

    /// <summary>The login reply: a copy, as it comes over the wire.</summary>
    public UserData Reply() => PlayerDataManager.CloneUserData(Stored);
}

using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Data.User;

/// <summary>Keeps one player's record as the game server does: an upload replaces values and list entries by key.</summary>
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
        Apply(difference);
        if (IsSlow) answers.Add(onSuccess);
        else onSuccess();
    }

    public void GetSentHearts(Action<List<GetHelpSendList>> onSuccess) => onSuccess([new() { request_timestamp = 100 }]);

    public void Deliver(int answer) => answers[answer]();

    public void Set(UserData record) => Stored = record;

    /// <summary>The login reply: a copy, as it comes over the wire.</summary>
    public UserData Reply() => PlayerDataManager.CloneUserData(Stored);

    void Apply(JsonObject difference)
    {
        var stored = Json.ToTree(Stored);
        var sent = difference.Deserialize<UserData>(Json.Options)!;
        foreach (var (name, value) in difference)
            if (value is not JsonArray) stored[name] = value?.DeepClone();
        if (difference["user_due_list"] is { } dues) stored["user_due_list"] = dues.DeepClone();
        var next = stored.Deserialize<UserData>(Json.Options)!;
        if (difference.ContainsKey("is_whole")) (next.user_item_list, next.user_episode_list, next.user_season_pass_reward_list) = ([], [], []);
        Put(next.user_item_list, sent.user_item_list);
        Put(next.user_episode_list, sent.user_episode_list);
        Put(next.user_collect_list, sent.user_collect_list);
        Put(next.user_shop_period_list, sent.user_shop_period_list);
        Put(next.user_season_pass_reward_list, sent.user_season_pass_reward_list);
        Put(next.user_receipt_list ??= [], sent.user_receipt_list ?? []);
        next.user_pobbles_collect_list = sent.user_pobbles_collect_list;
        Stored = next;
    }

    static void Put<T>(List<T> stored, List<T> sent) where T : ListedUserData
    {
        foreach (var entry in sent)
        {
            stored.RemoveAll(old => old.GetDictionaryKeyValue().Equals(entry.GetDictionaryKeyValue()));
            stored.Add(entry);
        }
    }
}

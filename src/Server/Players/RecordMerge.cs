using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Adds the changes that a game sends to the player's record. Most values and lists replace the old ones. For six lists, the game sends
/// only changed entries, unless it marks the lists as complete (<see cref="UserData.Whole"/>).
/// </summary>
static class RecordMerge
{
    public static UserData Apply(UserData record, JsonObject difference)
    {
        var tree = Json.ToTree(record);
        try
        {
            foreach (var (name, value) in difference)
            {
                // The server keeps the uid and the daily gifts itself. A new name comes in a separate request.
                if (name is nameof(UserData.uid) or nameof(UserData.nickname) or nameof(UserData.attendance_info)) continue;
                if (value is JsonArray list && list.Contains(null)) throw new Refusal(Refusal.Unreadable, $"An empty entry in {name}");
                tree[name] = value?.DeepClone();
            }
            var changed = tree.Deserialize<UserData>(Json.Options)!;
            return Check(changed) with
            {
                user_item_list = Join(record.user_item_list, changed.user_item_list, difference),
                user_episode_list = Join(record.user_episode_list, changed.user_episode_list, difference),
                user_collect_list = Join(record.user_collect_list, changed.user_collect_list, difference),
                user_shop_period_list = Join(record.user_shop_period_list, changed.user_shop_period_list, difference),
                user_season_pass_reward_list = Join(record.user_season_pass_reward_list, changed.user_season_pass_reward_list, difference),
                user_receipt_list = JoinReceipts(record, changed, difference),
                // The game says which parts of a damaged record it lacks too. They may still be on the player's other device.
                unread_list = changed.unread_list is [_, ..] missing ? missing : null,
            };
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new Refusal(Refusal.Unreadable, error.Message);
        }
    }

    /// <summary>Refuses impossible values, because they would spoil the rankings or the player's next saves.</summary>
    static UserData Check(UserData changed) => changed is { gid: >= 0 and <= Profile.HighestLevel, sync_version: < int.MaxValue / 2 } ? changed
        : throw new Refusal(Refusal.Unreadable, "No game has such a record");

    static List<UserReceiptData>? JoinReceipts(UserData record, UserData changed, JsonObject difference)
    {
        var all = Join(record.user_receipt_list ?? [], changed.user_receipt_list ?? [], difference, nameof(UserData.user_receipt_list));
        UserReceiptData.Thin(all);
        return all.Count == 0 ? null : all;
    }

    static List<T> Join<T>(
        List<T> old, List<T> changed, JsonObject difference,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(old))] string name = "")
        where T : ListedUserData
    {
        if (!difference.ContainsKey(name[(name.IndexOf('.') + 1)..])) return old;
        if (difference.ContainsKey(UserData.Whole)) return changed;
        var entries = new OrderedDictionary<object, T>();
        foreach (var entry in old.Concat(changed)) entries[entry.GetDictionaryKeyValue()] = entry;
        return [.. entries.Values];
    }
}

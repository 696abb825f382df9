using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What an upload contains: changed values, the new or changed entries of six lists, and the other lists as a whole. The parts
/// are the names of what has changed, such as "coin" or "user_item_list:7".
/// </summary>
sealed record UserDifference(JsonObject Tree, List<string> Parts)
{
    /// <summary>Numbers that a stored record leaves out while they are 0. Uploads name them, or the server would keep their old values.</summary>
    static readonly string[] hiddenZeros =
        [nameof(UserData.round_league), nameof(UserData.season_pass_seen), nameof(UserData.gifts_at_stake), nameof(UserData.latest_timestamp)];

    /// <summary>
    /// Null if there is nothing to upload. Most lists that are sent as a whole don't count: they wait for the next other change.
    /// </summary>
    public static UserDifference? Find(UserData server, UserData player, UnansweredParts unanswered)
    {
        var parts = new List<string>();
        var tree = TreeOf(player with
        {
            user_episode_list = Reduce(server.user_episode_list, player.user_episode_list, "user_episode_list"),
            user_item_list = Reduce(server.user_item_list, player.user_item_list.FindAll(IsUploaded), "user_item_list"),
            user_collect_list = Reduce(server.user_collect_list, player.user_collect_list, "user_collect_list"),
            user_shop_period_list = Reduce(server.user_shop_period_list, player.user_shop_period_list, "user_shop_period_list"),
            user_season_pass_reward_list = Reduce(
                server.user_season_pass_reward_list, player.user_season_pass_reward_list, "user_season_pass_reward_list"),
            user_receipt_list = Reduce(server.user_receipt_list ?? [], player.user_receipt_list ?? [], "user_receipt_list") is [_, ..] news ? news : null,
            sync_version = player.sync_version + 1,
        });
        var known = TreeOf(server);
        // If only the server has a list, the list comes from a record that this one has replaced. The upload clears it with an
        // empty list.
        foreach (var (name, value) in known)
            if (value is JsonArray) tree.TryAdd(name, new JsonArray());
        foreach (var (name, value) in tree.ToArray())
        {
            bool counts = value is not JsonArray || name is nameof(UserData.user_due_list) or nameof(UserData.unread_list);
            if (!counts || name is nameof(UserData.uid) or nameof(UserData.sync_version)) continue;
            if (JsonNode.DeepEquals(value, known[name]) && !unanswered.Has(name)) tree.Remove(name);
            else parts.Add(name);
        }
        if (unanswered.Has(UserData.Whole))
        {
            tree[UserData.Whole] = true;
            parts.Add(UserData.Whole);
        }
        return parts.Exists(part => unanswered.Has(part) || !HasFollowedTime(part, server, player)) ? new(tree, parts) : null;

        List<T> Reduce<T>(List<T> old, List<T> now, string list) where T : ListedUserData
        {
            var changed = unanswered.Has(UserData.Whole) ? now
                : PlayerDataManager.GetChangedList(old.FindAll(entry => !unanswered.Has(PartOf(list, entry))), now);
            parts.AddRange(changed.Select(entry => PartOf(list, entry)));
            return changed;
        }
    }

    static JsonObject TreeOf(UserData record)
    {
        var tree = Json.ToTree(record);
        foreach (string name in hiddenZeros) tree.TryAdd(name, 0);
        return tree;
    }

    /// <summary>
    /// Whether a part has only followed the time, as it does on any device. That alone is no reason for an upload. Otherwise a game that is
    /// left open would upload more often than one that is played offline on another device, and its record would win.
    /// </summary>
    static bool HasFollowedTime(string part, UserData server, UserData player) => part switch
    {
        nameof(UserData.game_pause_timestamp) or nameof(UserData.latest_timestamp) => true,
        // Lives that the player has lost, bought or been given leave another trace: the level, the price or a receipt.
        nameof(UserData.life) or nameof(UserData.life_expire_timestamp) => true,
        _ => player.user_collect_list.Exists(progress => !progress.IsBegun && part == PartOf("user_collect_list", progress))
            || player.user_item_list.Exists(item => item.item_value == 0 && part == PartOf("user_item_list", item)
                && (PlayerDataManager.IsUnlimited((ItemType)item.item_id) || !server.user_item_list.Exists(known => known.item_id == item.item_id))),
    };

    static string PartOf(string list, ListedUserData entry) => $"{list}:{entry.GetDictionaryKeyValue()}";

    /// <summary>Whether the server's copy has entries that the player's record lacks.</summary>
    public static bool HasMore(UserData server, UserData player)
    {
        return Has(server.user_episode_list, player.user_episode_list) || Has(server.user_collect_list, player.user_collect_list)
            || Has(server.user_item_list.FindAll(IsUploaded), player.user_item_list) || Has(server.user_shop_period_list, player.user_shop_period_list)
            || Has(server.user_season_pass_reward_list, player.user_season_pass_reward_list);

        static bool Has<T>(List<T> more, List<T> entries) where T : ListedUserData =>
            more.Select(static entry => entry.GetDictionaryKeyValue()).Except(entries.Select(static entry => entry.GetDictionaryKeyValue())).Any();
    }

    static bool IsUploaded(UserItemData_Real item) => item.item_id is not (0 or (int)ItemType.Max);
}

using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What an upload contains: changed values, the new or changed entries of six lists, and the other lists as a whole. The parts
/// are the names of what has changed, such as "coin" or "user_item_list:7".
/// </summary>
sealed record UserDifference(JsonObject Tree, List<string> Parts)
{
    /// <summary>Numbers that a stored record leaves out while they are 0. Uploads name them, or the server would keep their old values.</summary>
    static readonly string[] hiddenZeros = [.. typeof(UserData).GetFields()
        .Where(static field => field.GetCustomAttribute<JsonIgnoreAttribute>()?.Condition == JsonIgnoreCondition.WhenWritingDefault)
        .Select(static field => field.Name)];

    /// <summary>Null if there is nothing to upload: the server has answered everything, and the player has done nothing since.</summary>
    public static UserDifference? Find(UserData server, UserData player, UnansweredParts unanswered) =>
        unanswered.IsEmpty && Compare(DoneByPlayer(server), DoneByPlayer(player), unanswered).Parts.Count == 0 ? null
            : Compare(server, player, unanswered);

    /// <summary>
    /// The record without all that also changes while nobody plays: as time passes, because a clock is wrong, or at a login. Such a change is
    /// no reason for an upload. Otherwise a game that is only left open would upload more often than one that is played offline on another
    /// device, and its record would win. Nothing that the player does is missed, since it leaves another trace: the level, a price, a reward,
    /// a receipt or something due.
    /// </summary>
    static UserData DoneByPlayer(UserData record) => record with
    {
        game_pause_timestamp = 0,
        latest_timestamp = 0,
        // Lives come back, and the server tells when the player may ask the team for more.
        life = 0,
        life_expire_timestamp = 0,
        guild_life_expire_timestamp = 0,
        // Players who were away for days get help.
        dynamic_apply_level = 0,
        // The pass begins anew each month, and the collection each week.
        is_season_pass = 0,
        season_pass_step = 0,
        season_pass_key = 0,
        season_pass_seen = 0,
        user_season_pass_reward_list = [],
        user_collect_list = [],
        user_item_list = [.. Enum.GetValues<ItemType>().Select(item => CountOf(item, record)).Where(static item => !IsOver(item))],
    };

    /// <summary>An item's count, without the times beside it. Without an entry it is 0: reading the count adds the entry.</summary>
    static UserItemData_Real CountOf(ItemType item, UserData record) =>
        new((int)item, record.user_item_list.Find(own => own.item_id == (int)item)?.item_value ?? 0);

    /// <summary>Whether an item was unlimited for a time that is over, or never was.</summary>
    static bool IsOver(UserItemData_Real item) => item.item_value == 0 && PlayerDataManager.IsUnlimited((ItemType)item.item_id);

    /// <summary>Most lists that are sent as a whole aren't among the parts: they wait for the next other change.</summary>
    static UserDifference Compare(UserData server, UserData player, UnansweredParts unanswered)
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
        // The long lists have been compared already. Turning them into a tree takes most of the time that a save costs.
        var known = TreeOf(server with
        {
            user_episode_list = [],
            user_item_list = [],
            user_season_pass_reward_list = [],
            user_receipt_list = server.user_receipt_list == null ? null : [],
        });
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
        tree[UserData.KnownVersion] = server.sync_version;
        return new(tree, parts);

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

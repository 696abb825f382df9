using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Randomness;

namespace Velmorra.Data;

/// <summary>Groups of rewards, and random draws.</summary>
public partial class SpecDataManager
{
    public List<SpecReward> GetRewardDataList(int idx) => specData.reward?.FindAll(row => row.group_id == idx) ?? [];

    public List<SpecReward> GetRewardBox(int idx) => GetRewardDataList(idx);

    public SpecSeasonPassRewardConvert GetSeasonDataList(int groupId)
    {
        var rewards = GetRewardDataList(groupId);
        return new() { reward_item = ShownAs(groupId, rewards).Item, specReward = rewards };
    }

    public List<SpecRankingEventReward> GetRankingEventRewardList(RankingEvent type) =>
        specData.ranking_event_reward?.FindAll(row => row.event_type == type.ToString()) ?? [];

    public List<SpecReward> GetRankingEventReward(RankingEvent type, int rank) =>
        GetRankingEventRewardList(type).Find(row => row.ranking == rank) is { } row ? GetRewardDataList(row.reward_group_id) : [];

    /// <summary>
    /// The item and count that a button shows for a reward group: the only reward, or a box if there are several. The count of a
    /// box is the id of its group.
    /// </summary>
    static (int Item, int Count) ShownAs(int groupId, List<SpecReward> rewards)
    {
        if (rewards.Count == 0) Log.Once($"Reward group {groupId} is empty");
        return rewards.Count switch
        {
            0 => (0, 0),
            1 => (rewards[0].item_id, rewards[0].reward_count),
            _ => ((int)ItemType.RewardBox, groupId),
        };
    }

    static TRow? Draw<TRow>(List<TRow>? rows, Func<TRow, float> weight)
    {
        if (rows is not { Count: > 0 }) return default;
        float left = rows.Sum(weight) * CosmeticRandom.Range(0f, 1f);
        foreach (var row in rows)
        {
            if (left < weight(row)) return row;
            left -= weight(row);
        }
        return rows[^1];
    }

    /// <summary>Reads a range such as "10-20"; null for any other text.</summary>
    public static (int Min, int Max)? ReadRange(string? text) =>
        text?.Split('-') is [var first, var second]
        && int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out int min)
        && int.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out int max)
            ? (min, max)
            : null;

    // Nothing in the game calls these yet.

    /// <summary>
    /// Draws one row of a group at random, by weight, and returns the rewards that it stands for: those of a reward group, or a
    /// number of coins from a range.
    /// </summary>
    public List<SpecReward> GetRewardGacha(int groupId)
    {
        var drawn = Draw(specData.gatcha_reward?.FindAll(row => row.group_id == groupId), row => row.probability);
        if (drawn == null) return None($"Draw group {groupId} is empty");
        if (drawn.reward_desc == "0") return GetRewardDataList(drawn.reward_group_id);
        if (ReadRange(drawn.reward_desc) is not var (min, max)) return None($"Draw {drawn.id} has no coin range: {drawn.reward_desc}");
        return [new() { item_id = (int)ItemType.Coin, reward_count = CosmeticRandom.Range(min, max) }];

        static List<SpecReward> None(string why)
        {
            Log.Once(why);
            return [];
        }
    }

    /// <summary>
    /// Decides at random how many rewards the player gets, by the weights of the group's rows; 0 if the group has none.
    /// </summary>
    public int GetPinataRewardCnt(int groupId) =>
        Draw(specData.pinyata_prob?.FindAll(row => row.gatcha_group_id == groupId), row => row.probability)?.reward_count ?? 0;
}

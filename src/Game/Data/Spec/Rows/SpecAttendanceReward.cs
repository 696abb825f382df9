namespace Velmorra.Data;

/// <summary>
/// A calendar of daily gifts. The player gets one on each day with a won level. After a missed day, the calendar begins again.
/// </summary>
public sealed class SpecAttendanceReward
{
    public sealed class Reward
    {
        public int day;
        public int reward_group_id;
    }

    public int id;
    public int is_active;

    /// <summary>After this day the count starts again at 1.</summary>
    public int day_count;
    public List<Reward>? reward_extra;
    public int min_level;

    /// <summary>When the calendar begins and ends, in Unix seconds, both exclusive.</summary>
    public int begin;
    public int end;

    Dictionary<int, List<SpecReward>>? rewards;

    public List<SpecReward>? GetRewards(int day)
    {
        if (rewards == null)
        {
            rewards = [];
            foreach (var entry in reward_extra ?? [])
                rewards.TryAdd(entry.day, SpecDataManager.Instance.GetRewardDataList(entry.reward_group_id));
        }
        return rewards.GetValueOrDefault(day);
    }
}

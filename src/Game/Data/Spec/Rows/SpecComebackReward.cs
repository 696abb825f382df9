/*
 * Ties a number of days to a reward group, whose rewards are looked up on first use and then kept.
 */
namespace Velmorra.Data;

/// <summary>A reward for returning after some days.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecComebackReward
{
    public int id;
    public int comback_daycount;
    public int reward_group_id;

    List<SpecReward>? rewards;

    public List<SpecReward> Rewards => rewards ??= SpecDataManager.Instance.GetRewardDataList(reward_group_id);
}

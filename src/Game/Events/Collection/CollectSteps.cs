using Velmorra.Data;

namespace Velmorra.Events;

static class CollectSteps
{
    /// <summary>What a step of the collection pays: one thing, or all that is in a box.</summary>
    public static List<SpecReward> GetRewards(this SpecCollectData step) => (ItemType)step.reward_item == ItemType.RewardBox
        ? SpecDataManager.Instance.GetRewardBox(step.reward_count)
        : [new() { item_id = step.reward_item, reward_count = step.reward_count }];
}

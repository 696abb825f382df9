using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>What whoever opens it may ask for, as the album does; all others want <see cref="RewardOptions.Usual"/>.</summary>
public partial class PopupItemReward
{
    readonly HeldRewards granted = new();
    RewardOptions options = RewardOptions.Usual;

    void Heed(RewardOptions asked)
    {
        options = asked;
        if (options.isMutiReward) rewardItem = null;
        if (!options.isSave || rewardItem == null) return;
        Grant(IsBox ? rewardBoxData : [new() { item_id = (int)rewardItem.rewardType, reward_count = rewardItem.rewardCnt }]);
    }

    /// <summary>Before anything is seen. The counters wait until it flies home, or until the popup is swept away.</summary>
    void Grant(List<SpecReward> rewards)
    {
        PlayerDataManager.GetSaveItems(rewards, options.earnedBy, "", "");
        PlayerDataManager.SaveUserData(uploadServer: true);
        granted.Hold(rewards);
        onGetItem = granted.CatchUp + onGetItem;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        granted.CatchUp();
    }
}

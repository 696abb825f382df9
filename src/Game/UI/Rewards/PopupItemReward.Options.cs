using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>
/// The options with which the popup was opened, for example by the photo album. The default is <see cref="RewardOptions.Usual"/>.
/// </summary>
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

    /// <summary>
    /// Gives the player the rewards before anything is shown. The counters only include them once they have landed, or once the popup is
    /// gone.
    /// </summary>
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

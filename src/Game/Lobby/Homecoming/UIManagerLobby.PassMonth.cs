using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The monthly pass in the lobby: its end, its beginning, and the steps that levels reach.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>
    /// What the pass has paid for the last month, until the player has seen it. That may be on a later visit to the
    /// lobby. Null if there is nothing to show.
    /// </summary>
    static List<SpecReward>? lastMonth;

    bool isEndingMonth;

    IEnumerator<Wait> OpenSeasonStartPopup()
    {
        yield return Run(EndMonth());
        yield return Show(HomeSteps.PassStep);
        yield return Show(HomeSteps.PassStart);
    }

    /// <summary>
    /// Called each time the lobby opens. Whoever has earned something this month counts as introduced to the
    /// pass, even if that was on another device.
    /// </summary>
    static void SeasonInit()
    {
        if (PlayerDataManager.IsResetSeasonData() || PlayerDataManager.isResetSeasonPass) return;
        PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        PlayerDataManager.IsSeasonPassIntroduced = PlayerDataManager.GetSeasonStep() == 0
            || PlayerDataManager.IsSeasonPassIntroduced && PlayerDataManager.Level >= OptionDataManager.SeasonPassStartLevel;
    }

    /// <summary>
    /// Called when a new month has begun: ends the old one. If the lobby is still showing what a level brought, it ends the month itself
    /// afterwards. Only an open track of the old month can't wait for that.
    /// </summary>
    internal void EndSeasonPass()
    {
        bool isTrackOpen = PopupManager.Instance.GetCurrentPopup()?.type is E_Popup.PopupVIPPass or E_Popup.PopupVIPPassActivate or E_Popup.PopupVIPPassInfo;
        if (!IsComingHome || isTrackOpen) Run(EndMonth());
    }

    /// <summary>Called after the pass was bought: turns to the home page and shows its gifts, then the track.</summary>
    public void PurchaseLobbySeasonPass() => Run(PopupVipItem());

    IEnumerator<Wait> PopupVipItem()
    {
        SetEventSystem(false);
        mnScroll.OnClickTab(ScrollManager.Home);
        yield return Wait.Seconds(0.6f);
        SetEventSystem(true);
        PopupManager.Instance.Open(E_Popup.PopupVIPPassActRewards);
    }

    /// <summary>
    /// Ends a month of the pass. What the player hadn't claimed is paid at once, and then shown, if need be on the next visit.
    /// </summary>
    IEnumerator<Wait> EndMonth()
    {
        if (isEndingMonth) yield break;
        if (PlayerDataManager.isResetSeasonPass && PlayerDataManager.isLoginSuccess) lastMonth = PayMonth();
        if (lastMonth is not { } rewards) yield break;
        isEndingMonth = true;

        // Called now, since this closes the old month's track at once. The popup about the month's end can wait.
        var end = HomeSteps.PassEnd();
        // Until the player is back on the home page, the counter includes the new coins, since other pages let the player spend them.
        if (!AreHandsFree && !SceneControlManager.Instance.IsChanging) yield return HandsFree;
        var held = new HeldRewards();
        held.Hold(rewards);
        yield return Show(() => end);
        lastMonth = null;
        if (rewards.Count > 0) yield return Run(ShowRewards(rewards, "Popup_Reward_Pass", held: held));
        isEndingMonth = false;
        yield return Show(HomeSteps.PassStart);
    }

    static List<SpecReward> PayMonth()
    {
        var rewards = PlayerDataManager.ResetFindMonthItemData();
        if (SeasonPassKeys.CoinsForSurplus() is > 0 and var coins) rewards.Add(new() { item_id = (int)ItemType.Coin, reward_count = coins });
        PlayerNeeds.Reports.StartTransaction();
        foreach (var reward in rewards)
            PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.SeasonPass,
                reward.isPass == 1 ? "PurchaseByPass" : "RewardByPass", "99");
        PlayerNeeds.Reports.EndTransaction();
        PlayerDataManager.CompleteSeasonPassPayout();
        PlayerDataManager.SaveUserData(uploadServer: true);
        return rewards;
    }
}

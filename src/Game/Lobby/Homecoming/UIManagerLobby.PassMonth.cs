using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The monthly pass in the lobby: its end, its beginning, and the steps that levels reach.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>
    /// The rewards that the pass has paid for the last month, until the player has seen them. Null if there is nothing to show.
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
    /// Called each time the lobby opens. If the player has earned something this month, perhaps on another device, the pass needs no
    /// introduction.
    /// </summary>
    static void SeasonInit()
    {
        if (PlayerDataManager.IsResetSeasonData() || PlayerDataManager.isResetSeasonPass) return;
        PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        PlayerDataManager.IsSeasonPassIntroduced = PlayerDataManager.GetSeasonStep() == 0
            || PlayerDataManager.IsSeasonPassIntroduced && PlayerDataManager.Level >= OptionDataManager.SeasonPassStartLevel;
    }

    /// <summary>
    /// Ends the old month of the pass when a new month has begun. While the lobby shows what a level has brought, this waits until that is
    /// over, unless a popup of the old month is open.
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
    /// Ends a month of the pass. Rewards that the player hadn't claimed are paid at once. They are shown later, perhaps on the next visit.
    /// </summary>
    IEnumerator<Wait> EndMonth()
    {
        if (isEndingMonth) yield break;
        if (PlayerDataManager.isResetSeasonPass && PlayerDataManager.isLoginSuccess) lastMonth = PayMonth();
        if (lastMonth is not { } rewards) yield break;
        isEndingMonth = true;

        // Called now, since this closes the old month's popups at once. The popup about the month's end can wait.
        var end = HomeSteps.PassEnd();
        // The counter leaves out new coins until they fly in. On other pages the player can spend them, so this waits for the home page.
        // While the lobby is still opening, it doesn't wait. Otherwise the counter would show the coins for a moment.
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

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The monthly pass at home: its end, its beginning, and the steps that levels reach.</summary>
public sealed partial class UIManagerLobby
{
    bool isEndingMonth;

    IEnumerator<Wait> OpenSeasonStartPopup()
    {
        yield return Run(EndMonth());
        yield return Show(HomeSteps.PassStep);
        yield return Show(HomeSteps.PassStart);
    }

    /// <summary>Each time the lobby opens: who has earned something this month knows the pass, be it from another device.</summary>
    static void SeasonInit()
    {
        if (PlayerDataManager.IsResetSeasonData() || PlayerDataManager.isResetSeasonPass) return;
        PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        PlayerDataManager.IsSeasonPassIntroduced = PlayerDataManager.GetSeasonStep() == 0
            || PlayerDataManager.IsSeasonPassIntroduced && PlayerDataManager.Level >= OptionDataManager.SeasonPassStartLevel;
    }

    /// <summary>A new month has been found. What greets the player comes first.</summary>
    internal void EndSeasonPass()
    {
        if (!IsComingHome) Run(EndMonth());
    }

    /// <summary>The pass was bought: its gifts are shown on the home page, then the track.</summary>
    public void PurchaseLobbySeasonPass() => Run(PopupVipItem());

    IEnumerator<Wait> PopupVipItem()
    {
        SetEventSystem(false);
        mnScroll.OnClickTab(ScrollManager.Home);
        yield return Wait.Seconds(0.6f);
        SetEventSystem(true);
        PopupManager.Instance.Open(E_Popup.PopupVIPPassActRewards);
    }

    /// <summary>What wasn't claimed is paid at once, and then shown.</summary>
    IEnumerator<Wait> EndMonth()
    {
        if (isEndingMonth || !PlayerDataManager.isResetSeasonPass || !PlayerDataManager.isLoginSuccess) yield break;
        isEndingMonth = true;
        var rewards = PlayerDataManager.ResetFindMonthItemData();
        if (SeasonPassKeys.CoinsForSurplus() is > 0 and var coins) rewards.Add(new() { item_id = (int)ItemType.Coin, reward_count = coins });
        PlayerNeeds.Reports.StartTransaction();
        foreach (var reward in rewards)
            PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.SeasonPass, reward.isPass == 1 ? "PurchaseByPass" : "RewardByPass", "99");
        PlayerNeeds.Reports.EndTransaction();
        PlayerDataManager.CompleteSeasonPassPayout();
        PlayerDataManager.SaveUserData(uploadServer: true);
        var held = new HeldCoins();
        held.Hold(rewards);

        // The old track can't wait for free hands, as the word about its end does.
        var end = HomeSteps.PassEnd();
        yield return Show(() => end);
        if (rewards.Count > 0) yield return Run(ShowRewards(rewards, EarnedBy.SeasonPass, isPass: true, held: held));
        isEndingMonth = false;
        yield return Show(HomeSteps.PassStart);
    }
}

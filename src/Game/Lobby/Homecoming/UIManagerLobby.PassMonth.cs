using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The monthly pass at home: its end, its beginning, and the steps that levels reach.</summary>
public sealed partial class UIManagerLobby
{
    /// <summary>What last month has paid and nobody has seen yet: the player may have gone into a level meanwhile.</summary>
    static List<SpecReward>? lastMonth;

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

    /// <summary>A new month has been found. What greets the player comes first, unless that is the old track.</summary>
    internal void EndSeasonPass()
    {
        bool isTrackOpen = PopupManager.Instance.GetCurrentPopup()?.type is E_Popup.PopupVIPPass or E_Popup.PopupVIPPassActivate or E_Popup.PopupVIPPassInfo;
        if (!IsComingHome || isTrackOpen) Run(EndMonth());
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

    /// <summary>What wasn't claimed is paid at once, and then shown, be it on the next visit.</summary>
    IEnumerator<Wait> EndMonth()
    {
        if (isEndingMonth) yield break;
        if (PlayerDataManager.isResetSeasonPass && PlayerDataManager.isLoginSuccess) lastMonth = PayMonth();
        if (lastMonth is not { } rewards) yield break;
        isEndingMonth = true;

        // The old track can't wait for free hands, as the word about its end does.
        var end = HomeSteps.PassEnd();
        // On another page the payout can be spent meanwhile: the counter has it.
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
            PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.SeasonPass, reward.isPass == 1 ? "PurchaseByPass" : "RewardByPass", "99");
        PlayerNeeds.Reports.EndTransaction();
        PlayerDataManager.CompleteSeasonPassPayout();
        PlayerDataManager.SaveUserData(uploadServer: true);
        return rewards;
    }
}

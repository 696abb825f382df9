using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// The track of the monthly pass: how many keys the next level needs, all gifts on the way, and the safe at its end. It can
/// also show how levels are reached one by one, how the locks of a pass just bought spring open, and what all of it is for.
/// </summary>
public sealed partial class PopupSeasonPass : Popup, IUpdate
{
    /// <summary>What is being shown; while it runs the player looks on.</summary>
    Engine.Routine? display;

    /// <summary>The pass was just bought: its locks wait for their moment.</summary>
    public bool isSeasonPassBuy { get; private set; }

    /// <param name="isInit">The track as it stands; else the levels that were just reached, one by one.</param>
    /// <param name="preKey">The keys towards the first of these levels before they were won.</param>
    /// <param name="isSld">Off keeps the rows of the last time.</param>
    public void Init(bool isInit, int preKey, bool isSld, bool isTutorial = false, bool isSeasonPassBuy = false)
    {
        EndDisplay();
        // A lesson has no time for locks: its owner finds them open.
        (this.isTutorial, this.isSeasonPassBuy) = (isTutorial, isSeasonPassBuy && !isTutorial);
        if (isInit) PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        SetSeasonPass();
        ShowKeys(isInit ? SeasonPassKeys.Remaining : preKey);
        Report();
        if (isSld) dynamicContent.Init();
        else dynamicContent.Refresh();
        dynamicContent.FocusNext();
        if (isTutorial) Display(Teach());
        else if (!isInit) Display(ShowLevels(preKey));
        else if (isSeasonPassBuy) Display(Unlock());
        else PlayerDataManager.isBuySeasonPass = false;
    }

    /// <summary>Buying is offered until the pass is the player's.</summary>
    void SetSeasonPass()
    {
        bool isOwner = PlayerDataManager.IsSeasonPass;
        btnBuy.CatchesTouches = !isOwner;
        btnBuy.Skin = isOwner ? Look.Gold : Look.Green;
        btnBuy.Label.Term = isOwner ? "Popup_VIPPass_Button_Activate" : "Popup_VIPPass_Button_BeforeActivate";
    }

    /// <summary>Those towards the next level; behind the last one, towards the next coins in the safe.</summary>
    void ShowKeys(int keys)
    {
        int level = PlayerDataManager.currentSeasonLevel;
        sldKey.Show(keys, SeasonPassKeys.GoalAfter(level));
        bool isLast = level >= SeasonPassKeys.Steps.Count - 1;
        objStep.Show(isLast ? "Pass_Safe" : "Pass_Badge0");
        txtStep.Text = isLast ? "" : (level + 1).ToString(CultureInfo.InvariantCulture);
    }

    static void Report() =>
        AppEventManager.SendAppEventSeasonPassOpen("vip_pass", MNTimer.GetSeasonPassTime() / 60, PlayerDataManager.IsSeasonPass ? 1 : 0, PlayerDataManager.SeasonPass);

    public void Update()
    {
        if (isTutorial) FollowTaps();
    }

    public void OnClickBuyItem()
    {
        if (!isTutorial) OfferPass();
    }

    /// <summary>Nobody buys it twice.</summary>
    public void OfferPass()
    {
        if (!PlayerDataManager.IsSeasonPass && IsOnTop)
            ((PopupVIPPassActivate)PopupManager.Instance.Open(E_Popup.PopupVIPPassActivate, isCanOverlay: true, isOverlay: true)).Init(Object);
    }

    public void OnClickInfo()
    {
        if (!isTutorial) PopupManager.Instance.Open(E_Popup.PopupVIPPassInfo, isCanOverlay: true, isOverlay: true);
    }

    /// <summary>Tells what is in a gift, or what it takes to get it, until the next touch.</summary>
    public void CheckBubblePos(SeasonGift gift, IReadOnlyList<SpecReward> rewards, string desc)
    {
        if (trBubblePos.Show(gift, SeasonGift.Tallness, rewards, desc)) scrollRect.StopMotion();
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>A lesson is heard to its end; any other display can be cut short.</summary>
    public override void OnPopupClose()
    {
        if (isTutorial || !IsOnTop) return;
        EndDisplay();
        base.OnPopupClose();
    }

    /// <summary>Swept away, perhaps in the middle of a display.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (Object.Active) return;
        EndTutorial();
        EndDisplay();
    }

    void Display(IEnumerator<Wait> steps)
    {
        PopupNeeds.Lobby.SetInput(false);
        display = Run(steps);
    }

    /// <summary>Whether it ran to its end or not: all is as if it had been shown, and the player has the game back.</summary>
    void EndDisplay()
    {
        if (display == null) return;
        display.Stop();
        display = null;
        isSeasonPassBuy = PlayerDataManager.isBuySeasonPass = false;
        PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        PopupNeeds.Lobby.SetInput(true);
    }

    // Nothing in the game calls this yet.

    /// <summary>Out of sight, with all that stands on a canvas of its own. It stays open.</summary>
    public void ActveCanvas()
    {
        foreach (var canvas in Object.GetAll<Canvas>()) canvas.Object.Active = false;
    }
}

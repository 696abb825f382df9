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
/// The track of the monthly pass: the keys for the next level, all gifts on the way, and the safe at its end. It also shows how new levels
/// are reached and how the locks of a new pass open, and explains the pass in a lesson.
/// </summary>
public sealed partial class PopupSeasonPass : Popup, IUpdate
{
    /// <summary>The running animation, if there is one. Touches are off until it ends.</summary>
    Engine.Routine? display;

    /// <summary>Whether the pass was just bought, and the animation that opens its locks hasn't finished yet.</summary>
    public bool isSeasonPassBuy { get; private set; }

    /// <param name="isInit">True shows the track as it is now. False first shows the levels that were just reached, one by one.</param>
    /// <param name="preKey">With isInit false: the number of keys from which the gauge starts to fill.</param>
    /// <param name="isSld">Whether the list is built anew. Otherwise its rows stay, and are only updated.</param>
    public void Init(bool isInit, int preKey, bool isSld, bool isTutorial = false, bool isSeasonPassBuy = false)
    {
        EndDisplay();
        // During the lesson, the locks of a bought pass are open from the start.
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

    /// <summary>Sets the button below the track: it sells the pass, until the player has it.</summary>
    void SetSeasonPass()
    {
        bool isOwner = PlayerDataManager.IsSeasonPass;
        btnBuy.CatchesTouches = !isOwner;
        btnBuy.Skin = isOwner ? Look.Gold : Look.Green;
        btnBuy.Label.Term = isOwner ? "Popup_VIPPass_Button_Activate" : "Popup_VIPPass_Button_BeforeActivate";
    }

    /// <summary>Shows the keys towards the next level; after the last one, those towards the next coins in the safe.</summary>
    void ShowKeys(int keys)
    {
        int level = PlayerDataManager.currentSeasonLevel;
        sldKey.Show(keys, SeasonPassKeys.GoalAfter(level));
        bool isLast = level >= SeasonPassKeys.Steps.Count - 1;
        objStep.Show(isLast ? "Pass_Safe" : "Pass_Badge0");
        txtStep.Text = isLast ? "" : (level + 1).ToString(CultureInfo.InvariantCulture);
    }

    static void Report() =>
        AppEventManager.SendAppEventSeasonPassOpen(
            "vip_pass", MNTimer.GetSeasonPassTime() / 60, PlayerDataManager.IsSeasonPass ? 1 : 0, PlayerDataManager.SeasonPass);

    public void Update()
    {
        if (isTutorial) FollowTaps();
    }

    public void OnClickBuyItem()
    {
        if (!isTutorial) OfferPass();
    }

    /// <summary>Opens the popup that sells the pass, unless the player has it.</summary>
    public void OfferPass()
    {
        if (!PlayerDataManager.IsSeasonPass && IsOnTop)
            ((PopupVIPPassActivate)PopupManager.Instance.Open(E_Popup.PopupVIPPassActivate, isCanOverlay: true, isOverlay: true)).Init(Object);
    }

    public void OnClickInfo()
    {
        if (!isTutorial) PopupManager.Instance.Open(E_Popup.PopupVIPPassInfo, isCanOverlay: true, isOverlay: true);
    }

    /// <summary>Shows a bubble that tells what is in a gift, or how to get it. The next touch closes the bubble.</summary>
    public void CheckBubblePos(SeasonGift gift, IReadOnlyList<SpecReward> rewards, string desc)
    {
        if (trBubblePos.Show(gift, SeasonGift.Tallness, rewards, desc)) scrollRect.StopMotion();
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>Closes the track. An animation is cut short, but a lesson must be finished first.</summary>
    public override void OnPopupClose()
    {
        if (isTutorial || !IsOnTop) return;
        EndDisplay();
        base.OnPopupClose();
    }

    /// <summary>Ends the lesson or the animation if the popup is removed in the middle of it.</summary>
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
        // Without anything to show, the animation has ended before it could be noted here.
        if (display is { IsDone: true }) EndDisplay();
    }

    /// <summary>Stops the running animation, if there is one, and turns touches on again. All reached levels now count as shown.</summary>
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

    /// <summary>Hides all canvases of the popup, but doesn't close the popup.</summary>
    public void ActveCanvas()
    {
        foreach (var canvas in Object.GetAll<Canvas>()) canvas.Object.Active = false;
    }
}

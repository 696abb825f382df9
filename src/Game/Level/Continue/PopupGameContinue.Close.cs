using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>
/// What happens when the player closes the offer: the first time it shows what giving up costs, the second time the player gives up.
/// </summary>
public sealed partial class PopupGameContinue
{
    /// <summary>
    /// True after a purchase that brought more moves. This popup then closes together with <c>PopupShopPurchaseOK</c>, which thanks the
    /// player.
    /// </summary>
    bool closeReserve;

    public override void OnPopupClose()
    {
        // The warning is read first, also if the player presses the back key and then the cross.
        if (!IsOnTop || step > 0 && IsWaiting) return;
        if (++step == 1) ReSettingPopup();
        else if (!LevelNeeds.Shop.OfferLastChance(isBought => { if (!isBought) GiveUp(); })) GiveUp();
    }

    public void ReSettingPopup()
    {
        // Without this, a double click on the cross would cost a life.
        ListenAnew();
        title.Term = "Popup_GameContinue_GiveUp";
        giveUpButton.Active = true;
        freeButton.Label.Term = "Level_Resume";
        continueRewards.Active = false;
        losses.Active = true;
        localization.Term = losses.Show(collectCnt, nothingTerm: "Popup_Continue_Desc_2");
        imgFailChar.Feel("Sad");
        Tweens.KillAll(Object);
        Object.Scale = new(1);
        Object.PunchScale(-0.1f, 0.3f, 1, 1);
        Audio.Play("level_continue_lost_warning");
    }

    void GiveUp()
    {
        ClosePopupGameStart();
        PopupEnd();
    }

    public static void PopupEnd()
    {
        CorvaltonIngameManager.startRute = StartLevelRute.Main;
        Audio.Play("level_failed");
        Level.Surrender("Fail");
    }

    /// <summary>
    /// Goes on with the level after a purchase from the offers below this popup. The pass and purchases in the shop don't count.
    /// </summary>
    public void OnPurchaseSuccess(InAppID product, string place)
    {
        if (product == InAppID.VIPPass || place == "PopupShop" || closeReserve) return;
        ResumeLevel(GetContinueInfo().extra_move);
        closeReserve = true;
    }

    /// <summary>Called after the pass was bought. If the player bought it from this popup, going on is free now.</summary>
    public void SetBuySeasonPass()
    {
        if (isSeapassBuy) OnClickContinue();
        else InitUi();
    }

    void OnTransition(PopupTransitionEvent moment, E_Popup popup)
    {
        if (moment == PopupTransitionEvent.PreExit && popup == E_Popup.PopupShopPurchaseOK && closeReserve) ClosePopupGameStart();
    }

    public void ClosePopupGameStart()
    {
        PopupManager.OnPopupTransitionEvent -= OnTransition;
        base.OnPopupClose();
    }

    protected override void OnEnable() => (CorvaltonIngameManager.Current?.MissionPanel as GoalPanel)?.Lift(true);

    /// <summary>
    /// Stops listening to other popups once this popup is gone. While it is only covered it keeps listening, since it may have to close
    /// together with <c>PopupShopPurchaseOK</c>.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        (CorvaltonIngameManager.Current?.MissionPanel as GoalPanel)?.Lift(false);
        if (!PopupManager.IsLive || !PopupManager.Instance.IsOpen(this)) PopupManager.OnPopupTransitionEvent -= OnTransition;
    }
}

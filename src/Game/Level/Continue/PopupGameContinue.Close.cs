using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>Whoever closes the offer first sees what that costs; closing it again gives up.</summary>
public sealed partial class PopupGameContinue
{
    /// <summary>Nobody has read the warning by then: it was a double click on the cross, which shall not cost a life.</summary>
    const float UnreadSeconds = 0.5f;

    float warned;

    /// <summary>A purchase has paid for more moves: its thanks close this popup too.</summary>
    bool closeReserve;

    public override void OnPopupClose()
    {
        if (!IsOnTop || (step > 0 && Time.UnscaledNow < warned + UnreadSeconds)) return;
        if (++step == 1) ReSettingPopup();
        else if (!LevelNeeds.Shop.OfferLastChance(isBought => { if (!isBought) GiveUp(); })) GiveUp();
    }

    public void ReSettingPopup()
    {
        warned = Time.UnscaledNow;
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

    /// <summary>Bought from the strip below the offer or, with the pass, from elsewhere.</summary>
    public void OnPurchaseSuccess(InAppID product, string place)
    {
        if (product == InAppID.VIPPass || place == "PopupShop" || closeReserve) return;
        ResumeLevel(GetContinueInfo().extra_move);
        closeReserve = true;
    }

    /// <summary>The pass, bought from here, pays for this continue.</summary>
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

    /// <summary>A scene change takes it without a word; what only covers it may be the thanks that it waits for.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        (CorvaltonIngameManager.Current?.MissionPanel as GoalPanel)?.Lift(false);
        if (!PopupManager.IsLive || !PopupManager.Instance.IsOpen(this)) PopupManager.OnPopupTransitionEvent -= OnTransition;
    }
}

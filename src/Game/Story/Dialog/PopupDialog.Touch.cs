using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>The player leads: a tap completes a line, the next one goes on. One button does that by itself, another leaves.</summary>
public sealed partial class PopupDialog
{
    const string SaveKey = "DialogAuto";
    const int ShortLine = 5, FastAuto = 2;
    const float Rest = 0.3f, LongRest = 1;

    /// <summary>Since the line began, and since it was complete.</summary>
    float dialogTimer, skipTimer;

    /// <summary>Whether to leave is being asked: the scene stands still until that is answered.</summary>
    bool isShowPopup;

    bool isAuto => PlayerDataManager.dialogAutoStep > 0;

    /// <summary>All of the line is there.</summary>
    bool IsCheckEndText => charIdx >= maxTxtDescCnt;

    void IUpdate.Update()
    {
        dialogTimer += Time.Delta;
        if (!isShowPopup && !isPhone && !IsSliding && !isDialogProbInstall && !isAsking && (!isMessage || isMessageEnd)) ShowSkip();
        else HideSkip();
        if (isEndDialog || isShowPopup || isDialogProbInstall || IsSliding || !IsOnTop || SystemDialog.IsUp) return;
        if (isAuto && IsCheckEndText) PlayOn();
        // A press on a button is for the button.
        if (!Pointer.WentDown() || HitTest.At(Pointer.Position) is Button) return;
        SetMessageSkip();
        SkipDialog();
    }

    void ShowSkip() => textTouchToSkip.Active = true;
    void HideSkip() => textTouchToSkip.Active = false;

    void PlayOn()
    {
        skipTimer += Time.Delta;
        if (isAsking)
        {
            if (skipTimer <= LongRest) return;
            skipTimer = 0;
            if (CheckPnSelect().Active) CheckPnSelect().TakeFirst();
        }
        else if (skipTimer > (maxTxtDescCnt < ShortLine ? LongRest : Rest))
        {
            skipTimer = 0;
            OnClickMessage();
            SkipDialog();
        }
    }

    void SkipDialog()
    {
        if (isSkipDialog || isEndDialog || isDialogProbInstall || IsSliding || IsCalling) return;
        AppEventManager.SendAppEventDialog_Pass(currentDialogData.prob_id, currentDialogData.id, currentDialogData.talker_name ?? "", dialogTimer);
        if (isMessageEnd)
        {
            isMessageEnd = false;
            HidePhone(NextDialog);
        }
        else if (IsCheckEndText) NextDialog();
        else CompleteLine();
    }

    /// <summary>By hand, by itself, by itself and fast: kept for all scenes to come.</summary>
    void OnClickAuto()
    {
        PlayerDataManager.dialogAutoStep = (PlayerDataManager.dialogAutoStep + 1) % (FastAuto + 1);
        Preferences.SetInt(SaveKey, PlayerDataManager.dialogAutoStep);
        Preferences.FlushInBackground();
        SettingAuto();
    }

    void SettingAuto()
    {
        int speed = PlayerDataManager.dialogAutoStep == FastAuto ? OptionDataManager.Default_Speed_Value : 1;
        Time.Scale = speed;
        btnAuto.Label.With("Level", isAuto ? string.Create(CultureInfo.InvariantCulture, $"X{speed}") : "").Term = "Popup_Dialog_Button_Auto";
        btnAuto.Skin = isAuto ? Engine.Graphics.Look.Gold : Engine.Graphics.Look.Blue;
    }

    void OnClickSkip()
    {
        if (isEndDialog) return;
        AppEventManager.SendAppEventDialog_Skip(currentDialogData.prob_id, currentDialogData.id, dialogTimer);
        if (isBts) AskToLeave();
        else Leave();
    }

    /// <summary>An album scene was asked for.</summary>
    void AskToLeave()
    {
        OnPressSkipButton();
        var ask = (PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk, OnSubPopupCloseEvent, isCanOverlay: true, isOverlay: true);
        ask.SetAskSetting("Popup_Dialog_Leave_Title", "Popup_Dialog_Leave_Desc", closePopupWhenYes: true, closePopupWhenNo: true, yesAction: Leave, noAction: null);
    }

    /// <summary>Words, people and a ringing phone wait where they are.</summary>
    void OnPressSkipButton()
    {
        isShowPopup = true;
        Time.Scale = 0;
        Silence();
        HideSkip();
    }

    void OnSubPopupCloseEvent()
    {
        isShowPopup = false;
        SettingAuto();
        if (isPhone || isPhoneClose) Ring();
    }

    void Leave()
    {
        PlayerDataManager.isDialogSkip = true;
        TidyUp();
        // What plays behind the scene of the last job is another one.
        if (due is { endsEpisode: true } && currentDialogData.prob_id != listDialogData[^1].prob_id)
        {
            Dues.Keep(new DueScene { episode = episode, prop = EpisodeEnd });
            leadsOn = true;
        }
        EndDialog();
    }
}

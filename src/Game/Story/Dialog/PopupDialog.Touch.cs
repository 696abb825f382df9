using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>
/// How the player moves a scene on: a tap completes the line, another one goes on to the next. In the auto mode this happens by itself.
/// </summary>
public sealed partial class PopupDialog
{
    const string SaveKey = "DialogAuto";
    const int ShortLine = 5, FastAuto = 2;
    const float Rest = 0.3f, LongRest = 1, LetterRest = 0.04f;

    /// <summary>Seconds since the line began, and how long the auto mode has waited since the line was complete.</summary>
    float dialogTimer, skipTimer;

    bool isAuto => PlayerDataManager.dialogAutoStep > 0;

    /// <summary>Whether the whole line is shown.</summary>
    bool IsCheckEndText => charIdx >= maxTxtDescCnt;

    void IUpdate.Update()
    {
        dialogTimer += Time.Delta;
        if (!isShowPopup && !isPhone && !IsSliding && !isDialogProbInstall && !isAsking && (!isMessage || isMessageEnd)) ShowSkip();
        else HideSkip();
        if (isEndDialog || isShowPopup || isDialogProbInstall || IsSliding || !IsOnTop || SystemDialog.IsUp) return;
        if (isAuto && IsCheckEndText) PlayOn();
        // A press on a button doesn't move the scene on.
        if (!Pointer.WentDown() || HitTest.At(Pointer.PressPlace) is Button) return;
        SetMessageSkip();
        SkipDialog();
    }

    void ShowSkip() => textTouchToSkip.Active = true;
    void HideSkip() => textTouchToSkip.Active = false;

    void PlayOn()
    {
        skipTimer += Time.Delta;
        if (skipTimer <= RestAfterLine) return;
        skipTimer = 0;
        if (!isAsking)
        {
            OnClickMessage();
            SkipDialog();
        }
        else if (CheckPnSelect().Active) CheckPnSelect().TakeFirst();
    }

    /// <summary>
    /// Seconds that the auto mode waits after a line: enough to read it, and any answers to choose from. In the fast mode hardly any.
    /// </summary>
    float RestAfterLine => PlayerDataManager.dialogAutoStep != FastAuto ? LongRest + LetterRest * (maxTxtDescCnt + (isAsking ? CheckPnSelect().Letters : 0))
        : isAsking || maxTxtDescCnt < ShortLine ? LongRest : Rest;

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

    /// <summary>
    /// Changes from playing by hand to the auto mode, to the fast auto mode, and back. The choice is kept for all later scenes.
    /// </summary>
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
}

using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>The player leads: a tap completes a line, the next one goes on. One button does that by itself.</summary>
public sealed partial class PopupDialog
{
    const string SaveKey = "DialogAuto";
    const int ShortLine = 5, FastAuto = 2;
    const float Rest = 0.3f, LongRest = 1, LetterRest = 0.04f;

    /// <summary>Since the line began, and since it was complete.</summary>
    float dialogTimer, skipTimer;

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
        if (skipTimer <= RestAfterLine) return;
        skipTimer = 0;
        if (!isAsking)
        {
            OnClickMessage();
            SkipDialog();
        }
        else if (CheckPnSelect().Active) CheckPnSelect().TakeFirst();
    }

    /// <summary>Long enough to read it, and the answers to choose from; who wants it fast doesn't read.</summary>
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
}

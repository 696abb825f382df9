using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>Who has no time for the story leaves a scene at once; one from the photo album, which was asked for, only on purpose.</summary>
public sealed partial class PopupDialog
{
    /// <summary>Whether to leave is being asked: the scene stands still until that is answered.</summary>
    bool isShowPopup;

    void OnClickSkip()
    {
        if (isEndDialog) return;
        AppEventManager.SendAppEventDialog_Skip(currentDialogData.prob_id, currentDialogData.id, dialogTimer);
        if (isBts) AskToLeave();
        else Leave();
    }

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

    /// <summary>Whoever skips the scene in which the house is cleaned up finds it clean, whichever answer would have led there.</summary>
    void TidyUp()
    {
        if (isInteration || isBts) return;
        if (SpecDataManager.Instance.GetDialogSelectSpecListAll(episode, currentDialogData.step).Exists(row => TextOf(row).Contains($"{{{BuildMarker}{RoomNames.CleanUp}}}", StringComparison.Ordinal)))
            EpisodeRigManager.Instance.RemoveSkin(RoomNames.Dirt);
    }
}

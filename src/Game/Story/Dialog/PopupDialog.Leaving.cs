using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>Skips a scene. Most scenes end at once. A scene of the photo album first asks the player whether to leave.</summary>
public sealed partial class PopupDialog
{
    /// <summary>Whether the player is being asked if they want to leave. The scene stands still until they answer.</summary>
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
        ask.SetAskSetting(
            "Popup_Dialog_Leave_Title", "Popup_Dialog_Leave_Desc", closePopupWhenYes: true, closePopupWhenNo: true, yesAction: Leave, noAction: null);
    }

    /// <summary>Pauses the scene: its words, its characters and a ringing phone.</summary>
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
        // The episode's ending still follows this scene. The ending is a scene of its own, so it isn't skipped too.
        if (due is { endsEpisode: true } && currentDialogData.prob_id != listDialogData[^1].prob_id)
        {
            Dues.Keep(new DueScene { episode = episode, prop = EpisodeEnd });
            leadsOn = true;
        }
        EndDialog();
    }

    /// <summary>Removes the dirt from the room, if any answer in the skipped scene would have done that.</summary>
    void TidyUp()
    {
        if (isInteration || isBts) return;
        if (SpecDataManager.Instance.GetDialogSelectSpecListAll(episode, currentDialogData.step)
            .Exists(row => TextOf(row).Contains($"{{{BuildMarker}{RoomNames.CleanUp}}}", StringComparison.Ordinal)))
            EpisodeRigManager.Instance.RemoveSkin(RoomNames.Dirt);
    }
}

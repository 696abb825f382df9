using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>
/// Plays a scene of the story, line by line. It ends once, whether the player hears it out, skips it or it can't be played,
/// and only then tells who opened it.
/// </summary>
public sealed partial class PopupDialog : Popup, IUpdate
{
    List<SpecDialogData> listDialogData = [];
    int currentSequence, episode;
    bool isInteration, isBts, isPreDialog, isEndDialog = true;
    SceneTable table = SceneTable.Story;
    Action? onEndDialog;
    DueScene? due;

    /// <summary>It leads on to something for which the bars stay out.</summary>
    bool leadsOn;

    SpecDialogData currentDialogData => listDialogData[currentSequence];

    /// <param name="idx">The number of the scene in its episode.</param>
    /// <param name="endIdx"><see cref="EpisodeEnd"/> has the ending of the episode follow.</param>
    /// <param name="isBts">From the scenes of the photo album, which are the same in every episode and begin where their first line plays.</param>
    /// <param name="isInit">Begins where its first line plays, not in the room.</param>
    /// <param name="isPre">Only what is said before the build. The bars stay out, and the speed as it is.</param>
    /// <param name="testEpi">All that is said in the scene of that episode, before a build and after it; 0 for none.</param>
    /// <param name="isInteraction">From the scenes of things in a room.</param>
    /// <param name="due">What is settled with its end.</param>
    public void Init(
        int idx, Action? onEnd = null, int endIdx = 0, bool isBts = false, bool isInit = false, bool isPre = false, int testEpi = 0, bool isInteraction = false, int currentEpisode = 0,
        DueScene? due = null)
    {
        episode = testEpi != 0 ? testEpi : currentEpisode != 0 ? currentEpisode : PlayerDataManager.CurrentEpisode;
        (this.isBts, isInteration, isPreDialog, leadsOn, onEndDialog, this.due) = (isBts, isInteraction, isPre, isPre, onEnd, due);
        table = isBts ? SceneTable.Album : isInteraction ? SceneTable.Things : SceneTable.Story;
        listDialogData = ReadScene(idx, endIdx, isTest: testEpi != 0);
        currentSequence = -1;
        isEndDialog = isShowPopup = isDialogProbInstall = isMessage = isMessageEnd = isAsking = PlayerDataManager.isDialogSkip = false;
        StopRinging();
        PutAway();
        background.Init(isInit || isBts ? listDialogData.FirstOrDefault()?.background ?? "" : null);
        stage.InitRigCharacter(isDisappear: true);
        HideWords();
        HideChangeImage();
        pnSelect.Active = pnSelectPhone.Active = false;
        SettingAuto();
        UIManagerLobby.Instance.SetTweenUi(null, 0);
        UIManagerLobby.Instance.SetEventSystem(true);
        NextDialog();
    }

    /// <summary>On to the next line, or to the end.</summary>
    public void NextDialog()
    {
        if (isEndDialog || IsCheckPhone()) return;
        markers.ResetPlayerAnim();
        if (currentSequence + 1 >= listDialogData.Count) HidePhone(EndDialog);
        else
        {
            currentSequence++;
            RunDialog();
        }
    }

    void EndDialog()
    {
        if (isEndDialog) return;
        isEndDialog = true;
        if (due != null) Dues.Settle(due);
        markers.ResetPlayerAnim();
        OnPopupClose();
        if (leadsOn)
        {
            UIManagerLobby.Instance.SetEventSystem(false);
            onEndDialog?.Invoke();
        }
        else UIManagerLobby.Instance.EndTweenUi(onEndDialog);
    }

    /// <summary>A scene can't be closed before it is over.</summary>
    public override void OnPopupClose()
    {
        if (isEndDialog) base.OnPopupClose();
    }

    public override void OnPopupOpen()
    {
        isEndDialog = true;
        listDialogData = [];
        // Nothing is to be gone on from before the first picture.
        Tweens.KillAll(textTouchToSkip);
        textTouchToSkip.Alpha = 0;
        textTouchToSkip.FadeTo(1, 0.4f).After(1);
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>Nothing lies over the scene any more. That has stopped it in the middle of a line, or it has ended below it.</summary>
    public override void OnPopupShow()
    {
        base.OnPopupShow();
        // The question whether to leave stops nothing for good.
        if (listDialogData.Count == 0 || isShowPopup) return;
        SettingAuto();
        if (isEndDialog) OnPopupClose();
        else if (!isMessage)
        {
            CompleteLine();
            if (isPhone || isPhoneClose) Ring();
        }
        else if (!isPosted) RunDialog();
        else if (!isMessageEnd) GoOnChatting(0);
    }

    /// <summary>However it goes away, the game goes on at its own pace; but a build that follows keeps that of the scene.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        Silence();
        if (!isPreDialog || !isEndDialog) Time.Scale = 1;
    }
}

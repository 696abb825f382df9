using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>
/// Plays a scene of the story, line by line. Calls back exactly once: when the scene has ended or was skipped, or if it can't be played.
/// </summary>
public sealed partial class PopupDialog : Popup, IUpdate
{
    List<SpecDialogData> listDialogData = [];
    int currentSequence, episode;
    bool isInteration, isBts, isPreDialog, isEndDialog = true;
    SceneTable table = SceneTable.Story;
    Action? onEndDialog;
    DueScene? due;

    /// <summary>Whether the lobby's bars stay hidden after the scene, because a build or something else follows it.</summary>
    bool leadsOn;

    SpecDialogData currentDialogData => listDialogData[currentSequence];

    /// <param name="idx">The number of the scene in its episode.</param>
    /// <param name="endIdx"><see cref="EpisodeEnd"/> if the episode's ending follows the scene.</param>
    /// <param name="isBts">Whether the scene belongs to the photo album. Such a scene begins with the background of its first line.</param>
    /// <param name="isInit">Whether the scene begins with the background of its first line, not in the room.</param>
    /// <param name="isPre">
    /// Whether to play only the part before the prop is built. Afterwards, the lobby's bars stay hidden and the build runs at the speed of
    /// the scene.
    /// </param>
    /// <param name="testEpi">
    /// For tests of the story: the episode of the scene. The parts before and after the build are then played together. Otherwise 0.
    /// </param>
    /// <param name="isInteraction">Whether the player started the scene by tapping something in the room.</param>
    /// <param name="due">The player's record of this pending scene. It is removed when the scene ends.</param>
    public void Init(
        int idx, Action? onEnd = null, int endIdx = 0, bool isBts = false, bool isInit = false, bool isPre = false,
        int testEpi = 0, bool isInteraction = false, int currentEpisode = 0, DueScene? due = null)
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

    /// <summary>Goes on to the next line, or ends the scene after the last one.</summary>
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
        // The hint to tap comes a little later than the first picture.
        Tweens.KillAll(textTouchToSkip);
        textTouchToSkip.Alpha = 0;
        textTouchToSkip.FadeTo(1, 0.4f).After(1);
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>
    /// Continues the scene when the popup above it has closed. If the scene has ended in the meantime, closes this popup instead.
    /// </summary>
    public override void OnPopupShow()
    {
        base.OnPopupShow();
        // The question whether to leave only pauses the scene, so there is nothing to restore.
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

    /// <summary>
    /// Sets the game back to its normal speed, however the scene goes away. Only a build that follows keeps the speed of the scene.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        Silence();
        if (!isPreDialog || !isEndDialog) Time.Scale = 1;
    }
}

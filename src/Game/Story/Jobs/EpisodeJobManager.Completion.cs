using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>The celebration of a finished room, with a replay of how it was built.</summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>Whether a finished room is being celebrated or replayed.</summary>
    public bool IsCelebrating { get; private set; }

    /// <summary>
    /// Whether a finished room still has to be celebrated. False if the player has already moved on to the next room on another device.
    /// </summary>
    bool IsFeastDue() => IsCheckCompleteEpisode() && Dues.Of<DueFeast>().Exists(static feast => feast.episode == PlayerDataManager.CurrentEpisode);

    public void CompleteEpisodeStep_1() => UIManagerLobby.Instance.Run(Celebrate());

    IEnumerator<Wait> Celebrate()
    {
        var lobby = UIManagerLobby.Instance;
        var room = EpisodeRigManager.Instance;
        PlayerDataManager.isLockInteration = true;
        lobby.mnScroll.OnClickTab(ScrollManager.Home);
        lobby.SetEventSystem(false);
        bool isOut = false;
        lobby.SetTweenUi(() => isOut = true, OutSeconds);
        // If a login opens another lobby now, that one celebrates.
        yield return Wait.Until(() => isOut && !SceneControlManager.Instance.IsChanging);

        // The music comes back after the replay. Until then there are only tunes, with short breaks between them.
        Audio.FadeOutMusic();
        Audio.Play("ep_area_complete_popup_bgm");
        IsCelebrating = true;
        bool isCelebrated = false;
        ((PopupEpisodeClear)PopupManager.Instance.Open(E_Popup.PopupEpisodeClear)).InitData(() => isCelebrated = true);
        yield return Wait.Until(() => isCelebrated);
        Dues.Of<DueFeast>().ForEach(Dues.Settle);
        yield return Wait.Seconds(OutSeconds);

        // From now on the player can change the speed of the replay, or end it.
        lobby.SetEventSystem(true);
        lobby.mnScroll.IsOn = false;
        var replay = lobby.Run(room.SetCharAnimation(listProbInfodData, null));
        var speed = PopupManager.Instance.Open(E_Popup.PopupEpisodeClearAnimSpeed, replay.Stop, isBlockCreate: false);
        lobby.SetBuildBtn();
        yield return Wait.For(replay);

        lobby.SetEventSystem(false);
        lobby.mnScroll.IsOn = true;
        if (speed.Object.IsRunning) speed.OnPopupClose();
        // The player has ended the replay early, so the finished room is shown at once.
        else room.Draw(room.skeletonGraphic.Data!, room.currentEpisode, listProbInfodData);
        IsCelebrating = false;
        lobby.EndTweenUi(UnLockBts);
    }

    /// <summary>Lets the room react to taps again, and opens the popups that follow a finished episode.</summary>
    static void UnLockBts()
    {
        PlayerDataManager.isLockInteration = false;
        UIManagerLobby.Instance.EpisodeClearOpenPopup();
    }
}

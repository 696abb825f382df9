using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Brings the lobby up, and is the way to it for all that happens there. It lives as long as the scene.</summary>
public sealed partial class UIManagerLobby : SceneSingleton<UIManagerLobby>
{
    /// <summary>The player comes back from a cleared level, whose rewards are still to be shown.</summary>
    public static bool isGetStar;

    public required ScrollManager mnScroll { get; init; }
    public required EpisodeProgress Progress { get; init; }

    /// <summary>Hides the lobby until its room is there.</summary>
    public required Group Cover { get; init; }

    EventSystem? eventSystem;

    static UIManagerLobby() => GameLoop.OnReset(static () => isGetStar = false);

    /// <summary>A build or a dialog has the room to itself: the bars are out, and the room ignores taps.</summary>
    public bool isBuilding { get; private set; }

    /// <summary>A lesson has the player's hand.</summary>
    public bool isStartTutorial { get; private set; }

    /// <summary>Whether the lobby hears the player at all.</summary>
    public bool HasInput => eventSystem?.Active != false;

    /// <summary>All touches of the scene, popups included. There is no count: the last word holds.</summary>
    public void SetEventSystem(bool isOn)
    {
        eventSystem ??= Scenes.Active.GetDown<EventSystem>(inactiveToo: true);
        if (eventSystem != null) eventSystem.Active = isOn;
    }

    /// <summary>Each time the lobby is shown.</summary>
    public void Init()
    {
        if (!SceneControlManager.IsIn(E_SCENE.Lobby)) return;
        PlayerDataManager.isLockInteration = isGetStar;
        Preferences.SetInt("Prologe", 1);
        Preferences.FlushInBackground();
        PlayerDataManager.lobbyEnterCount++;
        Run(UpdateRoutine());
        Run(SetEpisodeData());
    }

    /// <summary>Forgets the rewards of a level whose player another one has replaced.</summary>
    public static void InitResetData() => isGetStar = false;

    protected override void OnDestroy()
    {
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LevelChanged, SetBuildBtn);
        base.OnDestroy();
    }

    IEnumerator<Wait> SetEpisodeData()
    {
        for (int i = 0; i < 3; i++) yield return Wait.EndOfFrame;
        var jobs = EpisodeJobManager.Instance;
        jobs.Init();
        jobs.LoadRecords(PlayerDataManager.GetEpisodeListData());
        InitProbData();
        ShowAfterLevel();
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LevelChanged, SetBuildBtn);
        Cover.TakesTouches = false;
        Cover.FadeTo(0, 0.6f).OnDone(() => Cover.Object.Active = false);
    }

    void ShowAfterLevel()
    {
        isGetStar = PlayerDataManager.isLockInteration = false;
        if (!PlayerDataManager.isShowNotification) return;
        PlayerDataManager.isShowNotification = false;
        GetNotification();
    }

    IEnumerator<Wait> UpdateRoutine()
    {
        while (true)
        {
            PlayerDataManager.IsResetSeasonData();
            yield return Wait.NextFrame;
        }
    }
}

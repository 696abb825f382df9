using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Opens the lobby, and gives other code access to it. Lives as long as the lobby's scene.</summary>
public sealed partial class UIManagerLobby : SceneSingleton<UIManagerLobby>
{
    const float CoverSeconds = 1;

    static UIManagerLobby() => GameLoop.OnReset(static () => (isGetStar, lastMonth) = (false, null));

    public ScrollManager mnScroll { get; internal set; } = null!;

    /// <summary>The cover that hides the lobby until its room is drawn.</summary>
    internal Group canvasGroup = null!;

    /// <summary>Whether the room is in view, or will be as soon as the loading screen opens.</summary>
    public bool IsUncovered => !canvasGroup.Object.Active;

    internal CounterFrame stars = null!;

    /// <summary>The room alone, without anything that lies in front of it.</summary>
    internal Rect room = null!;

    EventSystem? eventSystem;

    /// <summary>True when the player comes back from a won level, until its rewards have been shown.</summary>
    public static bool isGetStar { get; set; }

    /// <summary>True while a build or a dialog has the room to itself: the bars are off the screen, and the room ignores taps.</summary>
    public bool isBuilding { get; private set; }

    /// <summary>True while a job is being paid. Its build follows.</summary>
    public bool isPaying { get; set; }

    /// <summary>Whether a lesson leads the player. Meanwhile the pages can't be turned, and the back key does nothing.</summary>
    public bool isStartTutorial { get; private set; }

    /// <summary>Whether the lobby takes any touches.</summary>
    public bool HasInput => eventSystem?.Active != false;

    /// <summary>Turns all touches of the scene on or off, popups included. The calls aren't counted: the last one holds.</summary>
    public void SetEventSystem(bool isOn)
    {
        eventSystem ??= Scenes.Active.GetDown<EventSystem>(inactiveToo: true);
        if (eventSystem != null) eventSystem.Active = isOn;
    }

    /// <summary>Starts everything that the lobby shows when it opens.</summary>
    public void Init()
    {
        if (!SceneControlManager.IsIn(E_SCENE.Lobby)) return;
        IsComingHome = true;
        PlayerDataManager.isLockInteration = isGetStar;
        Preferences.SetInt("Prologe", 1);
        Preferences.FlushInBackground();
        PlayerDataManager.lobbyEnterCount++;
        PlayerDataManager.dialogAutoStep = Preferences.GetInt("DialogAuto");
        MNTimer.ExpireGuildRank();
        Run(UpdateRoutine());
        Run(SetEpisodeData());
    }

    IEnumerator<Wait> SetEpisodeData()
    {
        // The lobby's buttons and counters finish their own start first.
        for (int i = 0; i < 3; i++) yield return Wait.EndOfFrame;
        var room = HomeNeeds.Story.Open();
        room.Forget();
        yield return Wait.Until(() => room.IsCompleted);
        RefreshJobNoti();
        RefreshLeague();
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LevelChanged, SetBuildBtn);
        Run(ComeHome());
        // Gives the first scene of the story time to open before the room can be seen.
        for (int i = 0; i < 5; i++) yield return Wait.NextFrame;
        Uncover();
        GetReady(static () => LevelArt.Prefetch(SpecDataManager.Instance.GetMapData()));
        yield return Wait.Seconds(LeagueCheckAfter);
        CheckAnyLeagueReward();
    }

    /// <summary>Prepares the pictures of what may come next, once the room is in view.</summary>
    public void GetReady(Func<IEnumerator<Wait>> prefetch)
    {
        Run(Work());

        IEnumerator<Wait> Work()
        {
            yield return Wait.Until(() => IsUncovered);
            yield return Wait.Seconds(CoverSeconds);
            yield return Run(prefetch());
        }
    }

    /// <summary>
    /// Shows the room: with a fade, or at once if the loading screen still hides it, since two covers
    /// that open one after the other would flash.
    /// </summary>
    void Uncover()
    {
        canvasGroup.TakesTouches = false;
        if (SceneControlManager.Instance.IsChanging) canvasGroup.Object.Active = false;
        else canvasGroup.FadeTo(0, CoverSeconds).OnDone(() => canvasGroup.Object.Active = false);
    }

    protected override void OnDestroy()
    {
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LevelChanged, SetBuildBtn);
        base.OnDestroy();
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

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Brings the lobby up, and is the way to it for all that happens there. It lives as long as the scene.</summary>
public sealed partial class UIManagerLobby : SceneSingleton<UIManagerLobby>
{
    const float CoverSeconds = 1;

    static UIManagerLobby() => GameLoop.OnReset(static () => (isGetStar, lastMonth) = (false, null));

    public ScrollManager mnScroll { get; internal set; } = null!;

    /// <summary>Hides the lobby until its room is there.</summary>
    internal Group canvasGroup = null!;

    /// <summary>The room is in view, or will be as soon as the loading screen opens.</summary>
    public bool IsUncovered => !canvasGroup.Object.Active;

    internal CounterFrame stars = null!;

    /// <summary>The room alone, without anything that lies in front of it.</summary>
    internal Rect room = null!;

    EventSystem? eventSystem;

    /// <summary>The player comes back from a cleared level, whose rewards are still to be shown.</summary>
    public static bool isGetStar { get; set; }

    /// <summary>A build or a dialog has the room to itself: the bars are out, and the room ignores taps.</summary>
    public bool isBuilding { get; private set; }

    /// <summary>A job is being paid, whose build follows.</summary>
    public bool isPaying { get; set; }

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
        // The widgets finish their own start first.
        for (int i = 0; i < 3; i++) yield return Wait.EndOfFrame;
        var room = HomeNeeds.Story.Open();
        room.Forget();
        yield return Wait.Until(() => room.IsCompleted);
        RefreshJobNoti();
        RefreshLeague();
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LevelChanged, SetBuildBtn);
        Run(ComeHome());
        // A scene that the story begins with is there before the room could be seen.
        for (int i = 0; i < 5; i++) yield return Wait.NextFrame;
        Uncover();
        GetReady(static () => LevelArt.Prefetch(SpecDataManager.Instance.GetMapData()));
        yield return Wait.Seconds(LeagueCheckAfter);
        CheckAnyLeagueReward();
    }

    /// <summary>Has the art drawn of what may come next, once the room is in view.</summary>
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

    /// <summary>The loading screen hides the room as well: two veils that part would flash.</summary>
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

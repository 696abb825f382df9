/*
 * Builds the league's scenes in the lobby: before the player enters, while entering, and with
 * tiaras already won. Home makes a player whose level number lies one past the last level and
 * whose room is fully built, and stores a league record through Join only when it is given a
 * number of tiaras. The steps passed to it run later in the live lobby, a second apart, and may
 * change that record. EnterAlone shows the entry popup without any lobby.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>The lobby of a player who has finished everything.</summary>
static class LeagueScenes
{
    /// <summary>
    /// The episode that the player is in; Home marks all of its jobs as built.
    /// </summary>
    const int Finished = 4;

    public static readonly GalleryScene[] Scenes =
    [
        new("league/lobby", () => Home(tiaras: 24)) { After = 1.5f, IsScreen = true, Prefetch = LobbyArt },
        new("league/lobby first", () => Home(tiaras: 0)) { After = 4 },
        new("league/open", () => Home(null)) { After = 1.5f },
        new("league/enter", EnterAlone) { After = 2, IsScreen = true, Prefetch = ButtonLeague.Prefetch },
        new("league/entered", () => Home(null, Enter, static () =>
        {
            // The popup opened by Enter is still up here. The record has to be stored before
            // RefreshLeague, so that the lobby finds a player who has joined, and the popup closes
            // last to uncover it.
            Join(0);
            UIManagerLobby.Instance.RefreshLeague();
            PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        })) { After = 3.4f },
        new("league/start", () => Home(null, static () => HomeNeeds.League.Announce("Popup_League_Start_Desc3", static () => { }))) { After = 2 },
        new("league/start rooms", () => Home(null, static () => HomeNeeds.League.Announce("Popup_League_Start_Desc", static () => { }))) { After = 2 },
        new("league/start levels", () => Home(null, static () => HomeNeeds.League.Announce("Popup_League_Start_Desc2", static () => { }))) { After = 2 },
        new("league/stars left", () => Home(null, static () => ((Button)UIManagerLobby.Instance.GetRewardItemPos(ItemType.Star)!).Click())) { After = 2.5f },
        new("league/tiaras", ComeHome) { After = 1.5f },
        new("league/card", () => Home(24, static () => UIManagerLobby.Instance.mnScroll.OnClickTab(4))) { After = 2.5f },
        new("league/round", () => Home(24, static () => UIManagerLobby.Instance.OnClickPlay())) { After = 2.5f },
    ];

    static IEnumerator<Wait> LobbyArt()
    {
        // The scene itself is dropped; Home is called for the clock, player and league record that
        // it leaves in static places. There is no yield in this method, so all that happens at the
        // call, before the first step of the returned routine.
        Home(tiaras: 24);
        return LobbyScene.Prefetch();
    }

    static SceneObject EnterAlone()
    {
        SamplePlayer.Enter(new());
        return PopupRoom.Of<PopupLeagueEnter>(E_Popup.PopupLeagueEnter, static _ => { });
    }

    /// <summary>The player comes home with tiaras from a hard round of the league.</summary>
    static SceneObject ComeHome()
    {
        var root = Home(tiaras: 24);
        // The 3 tiaras of this round are booked apart from the 24 that Join has stored, and the
        // lobby gets them as a result to show.
        var won = CorvaltonIngameManager.gameEndInfo;
        (won.isBooked, won.isLeague, won.eventCoinCount[GameEndInfo.EventType.League]) = (true, true, 3);
        UIManagerLobby.isGetStar = true;
        return root;
    }

    static void Enter() => PopupManager.Instance.Open(E_Popup.PopupLeagueEnter);

    /// <summary>
    /// The rank is 12 whatever the number of tiaras. The time at the end lies 59 hours after the
    /// moment at which Home stops the clock.
    /// </summary>
    static void Join(int tiaras) => PlayerDataManager.leagueEventData = new(1, 1, 0, 7, tiaras, 12, null, "2026-06-06T07:00:00Z");

    static SceneObject Home(int? tiaras, params Action[] steps)
    {
        FrozenClock.Stop(weekDay: 3);
        // The calendar is static too, and LevelPopupScenes puts its own Season there, so it is set
        // anew for this lobby.
        PlayerNeeds.Calendar = new PlayerCalendar();
        SamplePlayer.ReadTables();
        var player = new UserData
        {
            uid = 4711, gid = SpecDataManager.Instance.GetVersionSpec()!.max_level + 1, league_gid = 7, coin = 5200, star = 8, life = 5, episode_id = Finished,
        };
        // The jobs come from the tables, which is why ReadTables runs before the player is made.
        foreach (var job in SpecDataManager.Instance.GetEpisodeJobSpecList(Finished))
            player.user_episode_list.Add(new() { episode_id = Finished, prop_id = job.prob_id, build_state = 1, variation = 1 });
        var root = LobbyScenes.Home(player);
        // Null means not entered, while 0 is a player who has joined and has no tiaras yet, as in
        // "league/lobby first".
        if (tiaras is { } count) Join(count);
        root.Components.Add(new Acting(steps));
        return root;
    }
}

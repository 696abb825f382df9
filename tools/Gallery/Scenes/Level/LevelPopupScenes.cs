/*
 * Shows the popups around a level, and some rarer things on the level's own screen. Start and
 * League open the start popup in an empty room as if in the lobby; InLevel, Continue and
 * ClearOfRound go through Board, which builds a level, waits until it is ready and then runs the
 * given action. Player comes first in these paths, since it reads the tables and enters the player
 * on whom the level and popups depend. Actions that use the running level must be passed on to
 * Board and not run while the scene is built.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Shop;

namespace Velmorra.Gallery;

/// <summary>The popups before, in and after a level, and other things that its screen shows only at times.</summary>
static class LevelPopupScenes
{
    /// <summary>
    /// The lambdas build a scene only when it is called for, so the static state that they set
    /// belongs to the scene shown last.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        new("level popups/start", () => Start(4)) { After = 1 },
        new("level popups/start first", () => Start(1)) { After = 1 },
        new("level popups/start boosters", () => Start(7)) { After = 1 },
        new("level popups/start all", () => Start(17)) { After = 1 },
        new("level popups/start hard", () => Start(17, difficulty: 1)) { After = 1 },
        new("level popups/start very hard", () => Start(17, difficulty: 2)) { After = 1 },
        .. Enumerable.Range(4, 3).Select(static count => new GalleryScene($"level popups/start goals {count}", () => Start(17, goals: count)) { After = 1 }),
        new("level popups/start league", League) { After = 1 },
        new("level popups/start gift lesson", () => Start(31)) { After = 1 },
        new("level popups/start gift", () => Start(34, streak: 2)) { After = 1 },
        new("level popups/again", () => InLevel(E_Popup.PopupGameStart)) { After = 3 },
        new("level popups/again goals", () => InLevel(static () =>
        {
            // The running level's list is emptied and filled again in place, so whoever holds it
            // sees the six goals. The tiny board is there only because a record needs one; nothing
            // but its missions is used.
            InGameManager.Instance.missions.Clear();
            InGameManager.Instance.missions.AddRange(BoardSketch.Record(["??"], BoardScenes.Goals(6)).ConvertToData().MakeMissions());
            PopupGameStart.Open();
        })) { After = 3 },
        new("level popups/gift info", () => InLevel(E_Popup.PopupPobbleGiftInfo, 34, 2)) { After = 3 },
        new("level popups/purchase",
            () => InLevel(static () => PopupIngamePurchaseBooster.Offer(ShopCoin.InGameBooster_Hammer, static () => { }))) { After = 3 },
        new("level popups/pause", () => InLevel(E_Popup.PopupIngamePause)) { After = 3 },
        new("level popups/quit", () => InLevel(E_Popup.PopupIngameQuit)) { After = 3 },
        new("level popups/quit streak", () => InLevel(E_Popup.PopupIngameQuit, 34, 3)) { After = 3 },
        new("level popups/no moves", () => InLevel(E_Popup.PopupIngameNoMove)) { After = 2.5f },
        new("level popups/stuck",
            () => InLevel(static () => ((PopupGameNoMove)PopupManager.Instance.Open(E_Popup.PopupIngameNoMove)).SayStuck(7))) { After = 2.5f },
        new("level popups/continue free", () => Continue(isFree: true)) { After = 3.5f },
        new("level popups/continue video", () => Continue()) { After = 3.5f },
        new("level popups/continue boosters", () => Continue(paid: 3)) { After = 3.5f },
        new("level popups/continue loss", () => Continue(closed: true)) { After = 4 },
        new("level/goals reached", () => InLevel(static () => Engine.Scenes.Active.GetDown<WinCheer>(inactiveToo: true)!.Show(movesLeft: 8))) { After = 1.6f },
        new("level popups/fireworks", () => InLevel(static () => InGameManager.Instance.SetState(InGameManager.GameState.Success))) { After = 7 },
        .. new[] { (12, 2), (13, 2), (12, 5), (13, 5), (12, 8), (13, 8), (12, 12) }
            .Select(static win => new GalleryScene($"level popups/clear {win.Item1} {win.Item2}",
                () => InLevel(() => ((PopupGameClear)PopupManager.Instance.Open(E_Popup.PopupGameClear)).InitGameLevel(win.Item1, win.Item2, 0))) { After = 5.5f }),
        new("level popups/clear league", ClearOfRound) { After = 5.5f },
        new("level popups/short clear", () => InLevel(E_Popup.PopupLevelClear)) { After = 2.4f },
        new("level/booster by tap", () => InLevel(static () => Engine.Scenes.Active.GetDown<BoosterEnabler>()!.Select(1), 30)) { After = 3 },
        new("level/booster by button", () => InLevel(static () => Engine.Scenes.Active.GetDown<BoosterEnabler>()!.Select(4), 30)) { After = 3 },
        new("level/time limit", TimeLimit) { After = 3 },
        new("level/item panel", ItemPanel) { After = 3 },
    ];

    /// <summary>
    /// Opens the start popup for a level. A goals or difficulty of 0 keeps what the level's own map
    /// says, so only higher values replace it.
    /// </summary>
    static SceneObject Start(int level, int difficulty = 0, int streak = 0, int goals = 0)
    {
        // Must come first: it enters the player at this level, and GetMapData then gives the map
        // that the next lines change.
        Player(level, streak);
        if (goals > 0) SpecDataManager.Instance.GetMapData()!.missions = BoardScenes.Goals(goals);
        if (difficulty > 0) SpecDataManager.Instance.GetMapData()!.difficulty = difficulty;
        return PopupRoom.With(static () => Open(static () => PopupGameStart.Open()));
    }

    /// <summary>The popup before a round of the league, for a player who has won all levels and built all rooms.</summary>
    static SceneObject League()
    {
        EnterLeague();
        return PopupRoom.With(static () => Open(static () => PopupGameStart.Open()));
    }

    static SceneObject ClearOfRound()
    {
        // Level 12 is only the board behind the popup. The popup is told 7, the same number as the
        // player's league_gid.
        EnterLeague();
        return Board(12, static () =>
        {
            CorvaltonIngameManager.gameEndInfo.eventCoinCount[GameEndInfo.EventType.League] = 3;
            ((PopupGameClear)PopupManager.Instance.Open(E_Popup.PopupGameClear)).InitGameLevel(7, 5, 1);
        });
    }

    /// <summary>
    /// Enters the player twice. The first time, through Player, brings in the tables, shop and
    /// boosters, so that the last episode and its jobs can be looked up; the second puts in a
    /// player who has built all those jobs and has a league round to play.
    /// </summary>
    static void EnterLeague()
    {
        Player(999);
        int last = PlayerDataManager.maxEpisode;
        PlayerNeeds.Calendar = new Season();
        SamplePlayer.Enter(new()
        {
            gid = 999, league_gid = 7, coin = 1250, life = 5, episode_id = last,
            user_episode_list = [.. SpecDataManager.Instance.GetEpisodeJobSpecList(last)
                .Select(job => new UserEpisodeData { episode_id = last, prop_id = job.prob_id, build_state = 1 })],
        });
    }

    /// <summary>
    /// A calendar that stands still with an hour left on both counts, so the league runs on
    /// whatever day the gallery is used.
    /// </summary>
    sealed class Season : IPlayerCalendar
    {
        public double VersionLeagueSeconds => 3600;
        public double LeagueSeconds => 3600;
    }

    /// <summary>
    /// Puts the shared state in order for a player at this level: tables, shop, player, then two of
    /// each of four boosters. The boosters come after Enter because they are counted for the player
    /// who has entered.
    /// </summary>
    static void Player(int level, int streak = 0, bool isFree = false)
    {
        // Preferences outlast a scene, so a lesson marked as seen earlier would otherwise be
        // missing from the scenes that show it.
        Preferences.Delete("GiftTutorial");
        Preferences.Delete("PreBoosetTutorial");
        SamplePlayer.ReadTables();
        ShopStart.Fill();
        // The flag is turned round: is_continue is 0 for a player who still has the free one, and
        // 1 in all other scenes.
        SamplePlayer.Enter(new() { gid = level, coin = 1250, life = 5, success_count = streak, is_continue = isFree ? 0 : 1 });
        foreach (var item in new[] { ItemType.PreBoosterHBomb, ItemType.PreBoosterRainbow, ItemType.BoosterHammer, ItemType.BoosterShuffle })
            PlayerDataManager.SetItemCount(item, 2);
    }

    static SceneObject InLevel(E_Popup popup, int level = 12, int streak = 0) => InLevel(() =>
    {
        // The start popup has an Open of its own that is used here as elsewhere; the others need
        // nothing beyond the manager.
        if (popup == E_Popup.PopupGameStart) PopupGameStart.Open();
        else PopupManager.Instance.Open(popup);
    }, level, streak);

    public static SceneObject InLevel(Action open, int level = 12, int streak = 0)
    {
        Player(level, streak);
        return Board(level, open);
    }

    /// <summary>
    /// Opens the offer to play on. The count of paid ones is set on the running level before the
    /// popup opens, so that InitPopup can go by it.
    /// </summary>
    static SceneObject Continue(bool isFree = false, int paid = 0, bool closed = false)
    {
        Player(12, isFree: isFree);
        return Board(12, () =>
        {
            CorvaltonIngameManager.Current!.continueCnt = paid;
            var offer = (PopupGameContinue)PopupManager.Instance.Open(E_Popup.PopupIngameContinue);
            offer.InitPopup(outGameCollect: closed ? 7 : 0);
            // Closing the offer at once, with 7 collected things at stake, brings the scene to
            // what the popup does when the player declines.
            if (closed) offer.OnPopupClose();
        });
    }

    static SceneObject TimeLimit()
    {
        Player(12);
        // The map has to be in its static place before Build, which gets no level passed to it.
        // This scene has its own builder and so doesn't go through Board.
        TimeLimitIngameManager.gameStartMapData = MapDataLoader.Load(12);
        var root = new SceneObject();
        SceneGameTimeLimit.Build(root);
        return root;
    }

    static SceneObject ItemPanel()
    {
        InGameItemPanelController panel = null!;
        return InLevel(() =>
        {
            var bar = Engine.Scenes.Active.GetDown<IngameBoosterButton>()!.Parent!;
            // The buttons are hidden before the panel joins the same bar. The other way round, the
            // loop would hide the panel as well.
            foreach (var button in bar.Children) button.Active = false;
            bar.Children.Add(panel = new(Engine.Scenes.Active.GetDown<BoosterEnabler>()!));
            panel.SetLayer(Layers.Interface);
            panel.Show(0);
        });
    }

    /// <summary>
    /// Builds the level now and leaves the action to a routine, since the level's instances can be
    /// counted on only after SampleLevel.Ready.
    /// </summary>
    static SceneObject Board(int level, Action open)
    {
        var root = new SceneObject();
        SampleLevel.Build(root, level);
        root.Components.Add(new Acting(_ => Play()));
        return root;

        IEnumerator<Wait> Play()
        {
            // Set when the scene runs, not when it is built. The type is shared, and Open sets it
            // to Lobby for the popups shown before a level.
            SceneControlManager.Instance.currentSceneType = E_SCENE.Game;
            yield return SampleLevel.Ready;
            // A short pause after the level is ready, before the action. It counts towards the
            // scene's time, so a popup here has at least 0.6 seconds less than After to unfold.
            yield return Wait.Seconds(0.6f);
            open();
        }
    }

    /// <summary>
    /// The counterpart of Board's routine for a room without a level: it marks the scene as the
    /// lobby, which an earlier level scene may have changed to Game, and opens the popup a moment
    /// later.
    /// </summary>
    static IEnumerator<Wait> Open(Action open)
    {
        SceneControlManager.Instance.currentSceneType = E_SCENE.Lobby;
        yield return Wait.Seconds(0.1f);
        open();
    }
}

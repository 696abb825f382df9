/*
 * Builds gallery scenes of the lobby: its home page, other pages, a drag between two of them, and
 * the play button in its variants. Apart from the bare play buttons, each scene goes through
 * Enter, which reads the tables, logs in a sample player and fills in what the lobby takes from
 * story, shop, events and teams. Home then builds the lobby, whose manager is initialised only
 * when Showing starts. Further steps are added as Acting components, and those written as
 * coroutines first wait a frame or a second. Other gallery classes get their lobby from Home too.
 */
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Story;
using Velmorra.Teams;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Gallery;

/// <summary>The player's home, on each of its pages and with each kind of level ahead.</summary>
static class LobbyScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("lobby/home", () => Home(level: 4)) { After = 1, IsScreen = true, Prefetch = Prefetch },
        new("lobby/half built", HalfBuilt) { After = 1 },
        new("lobby/box inside", BoxInside) { After = 2 },
        new("lobby/play buttons", PlayButtons) { After = 1 },
        new("lobby/home unlimited", () => Home(level: 12, unlimited: 1700)) { After = 1 },
        new("lobby/all levels won", () => Home(level: 999)) { After = 1 },
        new("lobby/all done", AllDone) { After = 1 },
        new("lobby/newer version", NewerVersion) { After = 2.5f },
        new("lobby/notch", Notch) { After = 1 },
        new("lobby/between pages", () => BetweenPages(episode: 1)) { After = 2 },
        new("lobby/between pages in the garden", () => BetweenPages(episode: 3)) { After = 2 },
        new("lobby/shop", () => Page(0)) { After = 1, IsScreen = true, Prefetch = Prefetch },
        new("lobby/episodes", () => Page(4)) { After = 1, IsScreen = true, Prefetch = Prefetch },
    ];

    /// <summary>
    /// Enter runs as soon as this is called, not when the result is first advanced, because the
    /// method is no iterator itself. The player is the same as in Page.
    /// </summary>
    public static IEnumerator<Wait> Prefetch()
    {
        Enter(new UserData { gid = 25, coin = 1250, star = 3, life = 5 });
        return LobbyScene.Prefetch();
    }

    /// <summary>
    /// PlayButtons pairs these with its buttons by position.
    /// </summary>
    static readonly DifficultyType[] kinds = [DifficultyType.Normal, DifficultyType.Hard, DifficultyType.SuperHard];

    static SceneObject Home(int level, int unlimited = 0)
    {
        var root = Home(new UserData { gid = level, coin = 1250, star = 3, life = 5 });
        // The gain must follow Home, whose Enter loads the record; given earlier, it would not go
        // to this player. 1700 seconds show as a little over 28 minutes.
        if (unlimited > 0) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, unlimited, EarnedBy.Test, "", "");
        return root;
    }

    /// <summary>
    /// Returns a lobby that is built but not yet initialised. Callers use this gap to add
    /// components or to set static state that the lobby should find when it starts.
    /// </summary>
    public static SceneObject Home(UserData player)
    {
        Enter(player);
        var root = new SceneObject { Components = { new Showing() } };
        LobbyScene.Build(root);
        return root;
    }

    /// <summary>
    /// Tables come first and the player second. Each call replaces the player that an earlier scene
    /// has left.
    /// </summary>
    static void Enter(UserData player)
    {
        SamplePlayer.ReadTables();
        SamplePlayer.Enter(player);
        Assets.Add(PopupTemplates.List());
        LobbyNeeds.Fill();
        StoryStart.Fill();
        ShopStart.Fill();
        EventsStart.Fill();
        TeamAtHome.Fill();
    }

    static SceneObject HalfBuilt()
    {
        var player = new UserData { gid = 34, coin = 1250, star = 3, life = 5, episode_id = 1 };
        // Marks five props of the player's current episode as built. The one with the negative id
        // gets variation 0, the others variation 1.
        foreach (int prop in new[] { -1, 1, 2, 3, 4 })
            player.user_episode_list.Add(new() { episode_id = 1, prop_id = prop, build_state = 1, variation = prop < 0 ? 0 : 1 });
        return Home(player);
    }

    static SceneObject BoxInside()
    {
        var root = Home(level: 12);
        root.Components.Add(new Acting(_ => Tap()));
        return root;

        IEnumerator<Wait> Tap()
        {
            // The picture is taken two seconds in, which leaves one second for the click to take
            // effect.
            yield return Wait.Seconds(1);
            root.GetAll<Engine.UI.Button>().Find(static button => button.Name == "EpisodeProgress")!.Click();
        }
    }

    /// <summary>Every level is won and every room built, and no league runs.</summary>
    static SceneObject AllDone()
    {
        // The job list below comes from the tables, so they are needed before Home would read
        // them.
        SamplePlayer.ReadTables();
        int last = PlayerDataManager.maxEpisode;
        return Home(new UserData
        {
            gid = 999, coin = 1250, life = 5, episode_id = last,
            user_episode_list = [.. SpecDataManager.Instance.GetEpisodeJobSpecList(last)
                .Select(job => new UserEpisodeData { episode_id = last, prop_id = job.prob_id, build_state = 1 })],
        });
    }

    /// <summary>A player who has won all levels wants to play on, and is told that a newer version of the game has more to play.</summary>
    static SceneObject NewerVersion()
    {
        StorePage.Address = "https://store.example/{0}";
        var root = AllDone();
        root.Components.Add(new Acting(static () => UIManagerLobby.Instance.OnClickPlay()));
        return root;
    }

    /// <summary>A finger has dragged the lobby halfway to the next page, and the mark on the tabs has moved with it.</summary>
    static SceneObject BetweenPages(int episode)
    {
        var root = Home(new UserData { gid = 12, coin = 1250, star = 3, life = 5, episode_id = episode });
        root.Components.Add(new Acting(static _ => Drag()));
        return root;

        static IEnumerator<Wait> Drag()
        {
            yield return Wait.Seconds(1);
            InputQueue.Press(600, 900);
            // Moves once per frame from 580 to 200, which makes 20 moves and 400 units from the
            // press. There is no release, so the lobby stays between the pages.
            for (int x = 580; x >= 200; x -= 20)
            {
                yield return Wait.NextFrame;
                InputQueue.MoveTo(x, 900);
            }
        }
    }

    /// <summary>The lobby on a screen with a notch. The next level is a hard one, as its button shows.</summary>
    static SceneObject Notch()
    {
        // Set before the lobby is built. The safe area starts at 36 and is 100 shorter than the
        // screen, which leaves 64 at the other end.
        Screen.SafeArea = new(0, 36, Screen.Width, Screen.Height - 100);
        var root = Home(level: 10);
        root.Components.Add(new Acting(_ => Show()));
        return root;

        IEnumerator<Wait> Show()
        {
            // By the next frame the lobby has started, so this call comes after its own setup of
            // the button. The difficulty is given here and not read from level 10.
            yield return Wait.NextFrame;
            root.GetDown<ButtonPlay>()!.Show(10, DifficultyType.Hard);
        }
    }

    /// <summary>
    /// Needs no lobby: the buttons stand on a plain page, one for each kind.
    /// </summary>
    static SceneObject PlayButtons()
    {
        SamplePlayer.Enter(new() { gid = 4 });
        var page = UIPage.Page("Play buttons", [.. kinds.Select(_ => ButtonPlay.Build(() => { }))]);
        page.Components.Add(new Acting(_ => Show()));
        return page;

        IEnumerator<Wait> Show()
        {
            yield return Wait.NextFrame;
            // Zip relies on GetAll finding the buttons in the order in which they were built. The
            // number 137 is independent of the player's level.
            foreach (var (button, kind) in page.GetAll<ButtonPlay>().Zip(kinds)) button.Show(137, kind);
        }
    }

    static SceneObject Page(int idx, int level = 25)
    {
        var root = Home(level);
        root.Components.Add(new Acting(_ => Turn()));
        return root;

        IEnumerator<Wait> Turn()
        {
            // The tabs can be used only after Showing has initialised the lobby's manager.
            yield return Wait.NextFrame;
            UIManagerLobby.Instance.mnScroll.OnClickTab(idx);
        }
    }

    sealed class Showing : Component, IStart
    {
        public void Start()
        {
            // The scene type is set first, so that code called from Init already sees the lobby as
            // current.
            SceneControlManager.Instance.currentSceneType = E_SCENE.Lobby;
            UIManagerLobby.Instance.Init();
        }
    }
}

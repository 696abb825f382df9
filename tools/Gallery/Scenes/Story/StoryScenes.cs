/*
 * Sets up a lobby for an invented player and then takes one step of the story in it, such as
 * paying for a job or finishing a room. At writes the player's record, lets LobbyScenes.Home build
 * the lobby and attaches the step as an Acting component. The steps drive the running managers and
 * popups, often by finding a button and clicking it, so they depend on the right popup being open
 * at that moment. PickLook and TickTooEarly have to wait in between and therefore run as
 * coroutines on UIManagerLobby. Chapters needs no lobby and stands on a plain page.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>How stars turn into rooms: the list of jobs, the choice of looks, and the way from one room to the next.</summary>
static class StoryScenes
{
    /// <summary>
    /// The step starts about a second into the scene, so After has to leave time for it on top.
    /// Scenes may share a step and differ in After: Pay(3) is seen at 1.4, just after paying, and
    /// at 6, when the looks are offered. In the first room, built: 6 covers its six things. The
    /// other rooms need one more than they have things, as their ids start at 0.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        new("story/home 2", static () => At(built: 8, stars: 3, static () => { }, episode: 2)) { After = 2 },
        new("story/home 3", static () => At(built: 9, stars: 3, static () => { }, episode: 3)) { After = 2 },
        new("story/home 4", static () => At(built: 9, stars: 3, static () => { }, episode: 4)) { After = 2 },
        new("story/jobs", () => At(built: 2, stars: 5, static () => UIManagerLobby.Instance.OnClickBuildUp())) { After = 2.5f },
        new("story/job with a scene", () => At(built: 2, stars: 5, static () =>
        {
            // Turns job 4 of the first room into a dialog job by changing the loaded spec in
            // place. The new id 57 must also end the key of its name below.
            var job = SpecDataManager.Instance.GetEpisodeJobSpec(1, 4)!;
            (job.prob_id, job.type) = (57, nameof(EpisodeJobType.Dialog));
            SpecDataManager.Instance.specData.localization!.Add(new() { key = "PROB_NAME_1_57", en = "Ask Orvin about the lamp" });
            // Called after the spec and its name are changed and before the list opens, so that
            // the list can show the altered job.
            EpisodeJobManager.Instance.GetJobData();
            UIManagerLobby.Instance.OnClickBuildUp();
        })) { After = 2.5f },
        new("story/first job", () => At(built: 0, stars: 5, static () => UIManagerLobby.Instance.OnClickBuildUp(), episode: 2)) { After = 2.5f },
        new("story/jobs looks", () => At(built: 4, stars: 5, static () =>
        {
            // The popup must be open as soon as this returns, since the next line casts the
            // current popup to PopupJobList.
            UIManagerLobby.Instance.OnClickBuildUp();
            ((PopupJobList)PopupManager.Instance.GetCurrentPopup()!).OnCilckBtnJob(1);
        })) { After = 2.5f },
        new("story/job is paid", () => At(built: 2, stars: 5, static () => Pay(3))) { After = 1.4f },
        new("story/no look is picked", () => At(built: 2, stars: 5, static () => UIManagerLobby.Instance.Run(TickTooEarly()))) { After = 6.6f },
        new("story/choice of looks", () => At(built: 2, stars: 5, static () => Pay(3))) { After = 6 },
        new("story/look is built", () => At(built: 2, stars: 5, static () => UIManagerLobby.Instance.Run(PickLook(5)))) { After = 7.4f },
        new("story/box is paid", () => At(built: 2, stars: 5, static () => PayAtOnce(3))) { After = 1.6f },
        new("story/box arrives", () => At(built: 2, stars: 5, static () => PayAtOnce(3))) { After = 3.6f },
        new("story/box tells", () => At(built: 2, stars: 5, static () => Tap("Box 6"))) { After = 2.5f },
        new("story/first star", static () => At(built: 0, stars: 1, static () =>
        {
            UIManagerLobby.Instance.SetTutorial_1();
            UIManagerLobby.Instance.OnClickBuildUp();
        }, level: 2)) { After = 2.5f },
        new("story/next star", static () => At(built: 1, stars: 0, static () =>
        {
            Preferences.SetBool("InitTutorialSkip", true);
            UIManagerLobby.Instance.SetLevelTutorial();
        }, level: 2)) { After = 2.5f },
        new("story/chapters", Chapters),
        new("story/guide", () => At(built: 2, stars: 0,
            static () => ((PopupJopListInfo)PopupManager.Instance.Open(E_Popup.PopupJopListInfo)).Init(null))) { After = 4 },
        new("story/not enough stars", () => At(built: 2, stars: 0, static () => PopupManager.Instance.Open(E_Popup.PopupNotEnoughStars))) { After = 2 },
        new("story/room complete", () => At(built: 6, stars: 0, static () => EpisodeJobManager.Instance.CompleteEpisodeStep_1())) { After = 4 },
        new("story/next room", () => At(built: 6, stars: 0, static () => UIManagerLobby.Instance.OnClickNewEpisode())) { After = 2.5f },
        new("story/door opens", () => At(built: 6, stars: 0, static () => EpisodeJobManager.Instance.CompleteEpisode())) { After = 1.7f },
        new("story/replay", () => At(built: 6, stars: 0,
            static () => ((PopupEpisodeAnimation)PopupManager.Instance.Open(E_Popup.PopupEpisodeAnimation)).Init(1).Forget())) { After = 8 },
        new("story/cards", () => At(built: 2, stars: 5, static () => UIManagerLobby.Instance.mnScroll.OnClickTab(4), episode: 2)) { After = 3 },
        new("story/last card", () => At(built: 2, stars: 5, static () => UIManagerLobby.Instance.mnScroll.OnClickTab(4), episode: 4)) { After = 3 },
    ];

    /// <summary>The lobby of a player who has built this many things in the episode's room. The step runs after a second.</summary>
    public static SceneObject At(int built, int stars, Action step, int episode = 1, int level = 12)
    {
        var player = new UserData { gid = level, coin = 1250, star = stars, life = 5, episode_id = episode };
        // Range(-1, 11) gives the ids -1 to 9. The looks alternate: an odd id gets 2, an even one
        // 1, and -1 gets 0, because -1 % 2 is -1 in C#.
        for (int past = 1; past < episode; past++)
            foreach (int prop in Enumerable.Range(-1, 11))
                player.user_episode_list.Add(new() { episode_id = past, prop_id = prop, build_state = 1, variation = 1 + prop % 2 });
        // Runs built + 1 times, as the first record is the id -1, which marks the room as entered.
        // For built: 2 the ids are -1, 1, 2 in the first room, but -1, 0, 1 in a later one.
        for (int prop = 0; prop <= built; prop++)
            player.user_episode_list.Add(new() { episode_id = episode, prop_id = prop == 0 ? -1 : episode == 1 ? prop : prop - 1, build_state = 1 });
        var root = LobbyScenes.Home(player);
        // Cleared before the step runs, so that a value left by an earlier scene has no effect on
        // it.
        Preferences.Delete("EpisodeClearAnimAuto");
        root.Components.Add(new Acting(step));
        return root;
    }

    /// <summary>The buttons of the story's chapters: the second is selected, the last locked.</summary>
    static SceneObject Chapters()
    {
        var row = UIPage.Row();
        BtnChapter.State[] states = [BtnChapter.State.Open, BtnChapter.State.Selected, BtnChapter.State.Open, BtnChapter.State.Locked];
        for (int i = 0; i < states.Length; i++) row.Children.Add(new BtnChapter(i, states[i], chosen =>
        {
            // The row is searched when a button is tapped, so buttons added after the tapped one
            // are found too.
            foreach (var other in row.GetAll<BtnChapter>())
                if (other != chosen) other.Deselect();
        }));
        return UIPage.Page("Chapters", row);
    }

    static void Pay(int prop)
    {
        // Goes the player's way, through the list. The job must have a row there, otherwise Find
        // gives null and the call throws.
        UIManagerLobby.Instance.OnClickBuildUp();
        PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<ItemJob>().Find(row => row.specEpisodeData.prob_id == prop)!.Pay();
    }

    static void Tap(string button)
    {
        // Looks for the button's Name, not the text on it. A name that isn't in the popup ends in
        // a null reference.
        UIManagerLobby.Instance.OnClickBuildUp();
        PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(one => one.Name == button)!.Click();
    }

    /// <summary>Pays for a job and builds it at once. Ends with the list of jobs, which opens after the build.</summary>
    static void PayAtOnce(int prop)
    {
        // Goes straight to the job manager, without opening the list first. The job is looked up
        // in room 1, so the scene must be set in that room.
        EpisodeJobManager.Instance.Pay(SpecDataManager.Instance.GetEpisodeJobSpec(1, prop)!, 1);
        EpisodeJobManager.Instance.PayWhatIsDue();
    }

    /// <summary>Pays for a job, and picks its second look once the choice is open.</summary>
    static IEnumerator<Wait> PickLook(float after)
    {
        Pay(3);
        yield return Wait.Seconds(after);
        // The menu must be open by now, as a missing one throws. With 5 for the wait, the look is
        // clicked about 6 seconds into the scene and confirmed at 6.5, which leaves 0.9 seconds
        // until After = 7.4.
        var buttons = Engine.Scenes.Active.GetDown<UIIconSelectMenu>()!.Object.GetAll<Engine.UI.Button>();
        buttons.Find(one => one.Name == "Look 2")!.Click();
        yield return Wait.Seconds(0.5f);
        buttons[^1].Click();
    }

    /// <summary>
    /// Clicks the menu's last button, the one that confirms, while no look is chosen. This happens
    /// about 6 seconds in, shortly before the scene's After of 6.6.
    /// </summary>
    static IEnumerator<Wait> TickTooEarly()
    {
        Pay(3);
        yield return Wait.Seconds(5);
        Engine.Scenes.Active.GetDown<UIIconSelectMenu>()!.Object.GetAll<Engine.UI.Button>()[^1].Click();
    }
}

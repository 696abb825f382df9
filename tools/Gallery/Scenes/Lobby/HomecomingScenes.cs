/*
 * Builds gallery scenes of the lobby after a won level, of the reward popup and of a new player's
 * first steps. Visit enters a sample player and builds the lobby; At adds an Acting component to
 * it, so that a scene's own action runs in the running lobby and not while it is being built.
 * Scenes that differ only in the time in their name are one and the same run, looked at after
 * different delays. The waits in the coroutines and the After values therefore belong together.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>What a won level brings home, the presents that wait there, and the lessons of a new player.</summary>
static class HomecomingScenes
{
    /// <summary>
    /// The order counts: Some takes kinds from the front, so it decides what each scene shows, and
    /// a count above ten still gives ten.
    /// </summary>
    static readonly ItemType[] kinds =
    [
        ItemType.Coin, ItemType.BoosterHammer, ItemType.LifeUnlimitedSec, ItemType.PreBoosterHBombUnlimitedSec, ItemType.BoosterShuffle,
        ItemType.PreBoosterRainbow, ItemType.BoosterHBomb, ItemType.PreBoosterSimpleBombUnlimitedSec, ItemType.BoosterVBomb,
        ItemType.PreBoosterRainbowUnlimitedSec,
    ];

    /// <summary>
    /// The After values follow the taps: SendHome closes its popup 2 seconds after opening it, so
    /// the flight is looked at from 3.2 on, and OpenBox taps at 1.8, so the picture at 2 comes just
    /// after the tap.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 1.6f, 2.1f, 2.5f, 2.9f, 3.3f, 4.2f }.Select(static after => new GalleryScene($"home/won {after:0.0}", Won) { After = after }),
        .. new[] { 1, 2, 3, 4, 5, 7, 9, 10 }.Select(static count => new GalleryScene($"home/rewards {count}",
            () => At(() => Show(Some(count)))) { After = 2.5f }),
        .. new[] { 3.2f, 3.5f, 3.8f, 4.3f }.Select(static after => new GalleryScene($"home/rewards fly {after:0.0}", () => At(SendHome)) { After = after }),
        .. new[] { 2, 3.2f, 3.6f, 4.6f }.Select(static after => new GalleryScene($"home/box {after:0.0}", () => At(() => OpenBox(5))) { After = after }),
        .. new[] { 1, 3 }.Select(static count => new GalleryScene($"home/box of {count}", () => At(() => OpenBox(count))) { After = 4.6f }),
        new("home/box tells", () => At(AskBox)) { After = 3 },
        new("home/support", () => At(ShowSupport)) { After = 2.5f },
        new("home/last month", () => At(ShowLastMonth)) { After = 2.5f },
        new("home/talent show", () => At(static () => ShowTalent("Popup_TalentShow_Cups"))) { After = 2.5f },
        new("home/next talent show", () => At(static () => ShowTalent("Popup_TalentShow_Last"))) { After = 2.5f },
        new("home/first level", () => Visit(1, 0)) { After = 2.5f },
        new("home/first star tapped", FollowLesson) { After = 3.5f },
        new("home/first start", () => At(static () => PopupGameStart.Open(), 1)) { After = 3.5f },
        new("home/first star", () => Visit(2, 1)) { After = 2.5f },
        new("home/skip levels", () => At(static () => PopupManager.Instance.Open(E_Popup.PopupSkipLevel), 2)) { After = 2.5f },
        new("home/skipped", () => At(Skip, 2)) { After = 5 },
        new("home/skipping", () => At(static () => PopupManager.Instance.Open(E_Popup.PopupSkipLevel_Loading), 2)) { After = 1.8f },
    ];

    /// <summary>
    /// Enters the win in static fields after the lobby is built but before its Start runs, so the
    /// values are in place when the lobby's Init is called.
    /// </summary>
    static SceneObject Won()
    {
        var root = Visit(12, 3);
        CorvaltonIngameManager.gameEndInfo.coinCount = 38;
        CorvaltonIngameManager.gameEndInfo.isBooked = true;
        UIManagerLobby.isGetStar = true;
        return root;
    }

    static SceneObject Visit(int level, int stars) => LobbyScenes.Home(new UserData { gid = level, coin = 1250, star = stars, life = 5, episode_id = 1 });

    /// <summary>The lesson about the first star: the player taps the button that it lights up.</summary>
    static SceneObject FollowLesson()
    {
        var root = Visit(2, 1);
        root.Components.Add(new Acting(_ => Steps()));
        return root;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(2);
            // Find gives null if no running button has this name, so the lesson must have lit it
            // within the two seconds.
            var lit = Engine.Scenes.Active.GetAll<Button>().Find(static button => button is { IsRunning: true, Name: "Build" })!;
            Acting.Press(lit);
            // Press and release fall into separate frames, as with a real finger.
            yield return Wait.NextFrame;
            Acting.Release(lit);
        }
    }

    /// <summary>
    /// The action may use PopupManager.Instance and UIManagerLobby.Instance, because it runs from a
    /// component of the lobby. Scenes about early levels pass their own level instead of 25.
    /// </summary>
    static SceneObject At(Action open, int level = 25)
    {
        var root = Visit(level, 3);
        root.Components.Add(new Acting(open));
        return root;
    }

    /// <summary>
    /// Clicks in the same frame in which the popup opens; the scene's five seconds are left for
    /// what follows the click.
    /// </summary>
    static void Skip()
    {
        var popup = (PopupSkipLevel)PopupManager.Instance.Open(E_Popup.PopupSkipLevel);
        popup.OnClickLevel();
    }

    /// <summary>
    /// The range test relies on the order of ItemType: kinds from LifeUnlimitedSec to
    /// PreBoosterRainbowUnlimitedSec are counted in seconds and get 1800, half an hour. Some(3)
    /// gives 250 coins, 2 hammers and 1800 seconds of lives.
    /// </summary>
    static List<SpecReward> Some(int count) => [.. kinds.Take(count).Select(static kind => new SpecReward
    {
        item_id = (int)kind,
        reward_count = kind == ItemType.Coin ? 250 : kind is >= ItemType.LifeUnlimitedSec and <= ItemType.PreBoosterRainbowUnlimitedSec ? 1800 : 2,
    })];

    /// <summary>
    /// The first null stands where OpenBox passes its box. The popup is returned so that callers
    /// can add an explanation to it.
    /// </summary>
    static PopupItemReward Show(List<SpecReward> rewards, string title = "Popup_Reward_Title")
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(null, null, null, rewards, title);
        return popup;
    }

    /// <summary>
    /// Explain takes finished text, so the key is looked up here, while ShowSupport passes its
    /// sentence as it is.
    /// </summary>
    static void ShowTalent(string reason) =>
        Show([new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = 1800 }], "Popup_TalentShow_Start").Explain(Texts.Get(reason));

    static void ShowSupport() => Show(Some(3), "Popup_Reward_CS")
        .Explain("We are sorry that the game was closed on Sunday. Please take this, and have fun with the next levels!");

    /// <summary>Shows the rewards of last month's pass, of which the player had claimed none.</summary>
    static void ShowLastMonth()
    {
        var spec = SpecDataManager.Instance;
        // Joins both reward groups of one step before going on to the next, so the rewards stay in
        // the order of the steps.
        var rewards = spec.specData.season_pass!
            .SelectMany(step => spec.GetRewardDataList(step.reward_group_id).Concat(spec.GetRewardDataList(step.pass_reward_group_id)));
        Show([.. rewards], "Popup_Reward_Pass");
    }

    /// <summary>
    /// The wait runs on the lobby's manager and not on the popup that it is going to close.
    /// </summary>
    static void SendHome()
    {
        Show(Some(5));
        UIManagerLobby.Instance.Run(Tap(2));
    }

    static void OpenBox(int things)
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        // The box is made, put on the popup's layer and placed before Init takes it over; the
        // rewards passed along with it are its contents.
        var box = MNRes.CreateRewardItem(ItemType.RewardBox, popup.Object);
        box.InitData(ItemType.RewardBox, 1081, isAnim: true);
        box.Object.SetLayer(popup.Object.Layer);
        ((Rect)box.Object).AnchoredPosition = new(0, -120);
        popup.Init(box.Object, null, null, Some(things));
        UIManagerLobby.Instance.Run(Tap(1.8f));
    }

    /// <summary>One of several gifts is a box: a press tells what is in it.</summary>
    static void AskBox()
    {
        Show([.. Some(4), new() { item_id = (int)ItemType.RewardBox, reward_count = 1081 }]);
        UIManagerLobby.Instance.Run(Ask());

        static IEnumerator<Wait> Ask()
        {
            yield return Wait.Seconds(1);
            // Looks for the box by its kind, not by its place among the five gifts, once the popup
            // has had a second to show them.
            var box = PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<RewardItem>().Find(static item => item.rewardType == ItemType.RewardBox)!;
            Acting.Press((Rect)box.Object);
            yield return Wait.NextFrame;
            Acting.Release((Rect)box.Object);
        }
    }

    /// <summary>
    /// Closes whichever popup is current when the wait ends, and does nothing if none is open.
    /// </summary>
    static IEnumerator<Wait> Tap(float after)
    {
        yield return Wait.Seconds(after);
        PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
    }
}

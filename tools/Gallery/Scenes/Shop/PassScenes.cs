/*
 * Puts the game into an invented state of the monthly pass and shows its popups on top of that.
 * Each scene goes through Enter, which writes level, keys and taken gifts into the shared player
 * data, and only then is a popup opened in a PopupRoom. Scenes of the track open it inside a
 * coroutine, which can go on to tap a gift or step through the lesson. Because the player data is
 * shared between scenes, Enter writes it again for each one.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>
/// The monthly pass: the start, middle and end of its track for players with and without the paid pass, what happens
/// there, and all popups of the pass.
/// </summary>
static class PassScenes
{
    /// <summary>
    /// The rows that are tapped depend on what Enter marks as taken. At level 13 the rows 0 to 11
    /// are taken, so row 13 still has a gift to claim, and at level 30 so has row 30.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        new("pass/start", () => Track(0)) { After = 1, IsScreen = true, Prefetch = Prefetch },
        new("pass/start vip", () => Track(0, isVip: true)) { After = 1 },
        new("pass/middle", () => Track(13)) { After = 1 },
        new("pass/middle vip", () => Track(13, isVip: true)) { After = 1 },
        new("pass/end", () => Track(30)) { After = 1 },
        new("pass/end vip", () => Track(30, isVip: true)) { After = 1 },
        new("pass/bubble down", () => Track(13, then: static () => Tap(row: 12, isNomal: false))) { After = 1.8f },
        new("pass/bubble up", () => Track(13, isVip: true, then: static () => Tap(row: 15, isNomal: true))) { After = 1.8f },
        new("pass/bubble vip", () => Track(13, then: static () => Tap(row: 15, isNomal: false))) { After = 1.8f },
        new("pass/claim", () => Track(13, isVip: true, then: static () => Tap(row: 13, isNomal: true))) { After = 2 },
        new("pass/claim of a box",
            () => Track(30, isVip: true, then: static () => ((Button)Gift(row: 30, isNomal: false)).GetAll<Button>()[^1].Click())) { After = 2 },
        new("pass/level up", () => Track(13, isVip: true, gained: 2)) { After = 4 },
        new("pass/locks", () => Track(3, isVip: true, isBought: true)) { After = 1 },
        .. Enumerable.Range(1, 3).Select(static step => new GalleryScene($"pass/lesson {step}", () => Track(0, lesson: step)) { After = 2.2f + step * 0.5f }),
        new("pass/offer", () => Open(E_Popup.PopupVIPPassActivate, static (PopupVIPPassActivate popup) => popup.Init())) { After = 1 },
        new("pass/offer on the first day",
            () => Open(E_Popup.PopupVIPPassActivate, static (PopupVIPPassActivate popup) => popup.Init(), level: 0)) { After = 1 },
        new("pass/offer in a level", () => Open(E_Popup.PopupVIPPassActivate, static (PopupVIPPassActivate popup) =>
            popup.Init(isActivatedFreeMoveInfo: true, additionalRewardInfos: [(ItemType.LifeUnlimitedSec, 1800)]))) { After = 1 },
        new("pass/welcome", () => Open(E_Popup.PopupVIPPassActRewards, static (PopupVIPPassActRewards _) => { }, isVip: true)) { After = 1 },
        new("pass/welcome in a level", () => Open(E_Popup.PopupShopPurchaseOK_VIPPass, static (PopupShopPurchaseOK_VIPPass _) => { })) { After = 1 },
        new("pass/guide", () => Open(E_Popup.PopupVIPPassInfo, static (PopupVIPPassInfo _) => { })) { After = 4 },
        new("pass/new month", () => Open(E_Popup.PopupVIPPassStart, static (PopupVIPPassStart _) => { })) { After = 1 },
        new("pass/month over", () => Open(E_Popup.PopupVIPPassEnd, static (PopupVIPPassEnd _) => { })) { After = 1 },
    ];

    static IEnumerator<Wait> Prefetch()
    {
        // The scene itself is dropped; the call is made for Enter, which has to fill the tables
        // and the player before the popup's own Prefetch is asked. This method is no iterator, so
        // that happens at the call and not at the first step.
        _ = Track(0);
        return PopupSeasonPass.Prefetch();
    }

    /// <summary>The track of the pass for a player at this level, who hasn't taken the gifts of the last two levels yet.</summary>
    static SceneObject Track(int level, bool isVip = false, int gained = 0, bool isBought = false, int lesson = 0, Action? then = null)
    {
        Enter(level, isVip);
        return PopupRoom.With(Steps);

        IEnumerator<Wait> Steps()
        {
            // With gained: 2 at level 13 this is 11, while Enter has already handed out the keys
            // for level 13. Together with isInit: false, the popup starts from the old level and
            // has two levels to make up.
            PlayerDataManager.currentSeasonLevel = level - gained;
            ((PopupSeasonPass)PopupManager.Instance.Open(E_Popup.PopupVIPPass))
                .Init(isInit: gained == 0, preKey: 3, isSld: true, isTutorial: lesson > 0, isBought);
            yield return Wait.Seconds(1.2f);
            then?.Invoke();
            if (lesson > 0) yield return Wait.Seconds(0.8f);
            // Lesson 1 is what the popup shows by itself, so step n needs n - 1 presses: none for
            // 1, two for 3. Each costs a frame and 0.4 seconds, which the 0.5 seconds per step in
            // the scene's After cover.
            for (int i = 1; i < lesson; i++)
            {
                var dark = PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<Spotlight>()!;
                Acting.Press(dark);
                yield return Wait.NextFrame;
                Acting.Release(dark);
                yield return Wait.Seconds(0.4f);
            }
        }
    }

    static SceneObject Open<T>(E_Popup type, Action<T> fill, bool isVip = false, int level = 5) where T : Popup
    {
        Enter(level, isVip);
        return PopupRoom.Of(type, fill);
    }

    static void Enter(int level, bool isVip)
    {
        SamplePlayer.ReadTables();
        SamplePlayer.Enter(new() { gid = 40, coin = 1250, star = 3, life = isVip ? 8 : 5, is_season_pass = isVip ? 1 : 0, season_pass_step = level });
        ShopStart.Fill();
        // Adds up the goals of steps 0 to level, so level 13 takes 14 of them, plus a few keys
        // towards the next. Level 30 gets 127 on top instead of 3.
        PlayerDataManager.GainSeasonPassKey(SeasonPassKeys.Steps.Take(level + 1).Sum(static step => step.goal_value) + (level == 30 ? 127 : 3));
        // A gift counts as taken (1) up to two rows below the level: for level 13, i < 12 leaves
        // rows 12 and 13 open. Column 1 needs the paid pass, and its row 0 is then taken at every
        // level, even at 0, where the first condition holds for no row.
        for (int i = 0; i <= level; i++)
            foreach (int column in new[] { 0, 1 })
                PlayerDataManager.UpdateSeasonPassData(i, column, (column == 0 || isVip) && i < level - 1 || (i == 0 && column == 1 && isVip) ? 1 : 0);
    }

    static void Tap(int row, bool isNomal) => ((Button)Gift(row, isNomal)).Click();

    static Rect Gift(int row, bool isNomal)
    {
        // Looks for the slot by its idx, not by its place in the list. A row without a slot gives
        // null and fails on the next line, so tap only rows that the open popup has.
        var gifts = PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<SeasonPassSlot>().Find(one => one.idx == row)!;
        return isNomal ? gifts.nomalCanvas : gifts.premiumCanvas;
    }
}

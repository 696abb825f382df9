/*
 * Plays the track of the pass against a prepared player record and reads back the coins, rows,
 * locks and input that result. Most tests go through Open, which enters the lobby with a record,
 * fills the shop, opens the popup and initialises it, in that order. The tests of the lesson go
 * through BeginLesson instead, and those about a newly won level set the shown level below the one
 * in the record. Frames lets the game run on between steps, so the numbers of frames decide which
 * animation a tap or a back key falls into.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Shop;

/// <summary>What a player sees and does on the track of the monthly pass.</summary>
public sealed class PassVisitTests : LobbyVisit
{
    /// <summary>
    /// Looks the popup up anew at each use and casts it, so a test that uses this while another
    /// kind of popup is on top ends with an exception. With no popup open the result is null in
    /// spite of the exclamation mark.
    /// </summary>
    static PopupSeasonPass Track => (PopupSeasonPass)PopupManager.Instance.GetCurrentPopup()!;

    [Fact]
    public void RowsThatScrollOnShowTheirOwnGifts()
    {
        // The gift of row 30 is taken first, so that a RewardSeason stands in the list when the
        // scrolling begins. It has to be gone again by the end of the scrolling.
        Open(level: 30, isVip: true);
        var list = Track.Object.GetDown<ScrollView>()!;
        TakeButton(Row(30).nomalCanvas).Click();
        Frames(12);
        Assert.NotNull(list.GetDown<RewardSeason>());

        // Goes down the list in steps of a fiftieth, with one frame after each, so that the rows
        // can settle before they are read.
        for (float place = 0; place <= 1; place += 0.02f)
        {
            list.VerticalPosition = place;
            Frames(1);
            // The step is looked up by the idx the row has at this moment, not by its place in the
            // list. A row that changed its idx but kept the amounts of its former step would be
            // caught here.
            Assert.All(Track.Object.GetAll<SeasonPassSlot>(), static row =>
            {
                var step = SeasonPassKeys.Steps[row.idx];
                Assert.Equal(Amount(step.reward_group_id), ShownAmount(row.nomalCanvas));
                Assert.Equal(Amount(step.pass_reward_group_id), ShownAmount(row.premiumCanvas));
            });
        }
        Assert.Null(list.GetDown<RewardSeason>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGiftIsTakenOnce(bool isVip)
    {
        // The player owns the pass in both cases, because the parameter only chooses the column
        // whose gift is taken.
        Open(level: 6, isVip: true);
        var gift = (Button)(isVip ? Row(6).premiumCanvas : Row(6).nomalCanvas);
        int before = PlayerDataManager.Coin,
            worth = SpecDataManager.Instance.GetRewardDataList(
                isVip ? SeasonPassKeys.Steps[6].pass_reward_group_id : SeasonPassKeys.Steps[6].reward_group_id)[0].reward_count;

        // Three rounds of opening the gift and taking it must pay once. With a gift of 50 coins, a
        // track that paid in each round would add 150 instead of 50.
        for (int i = 0; i < 3; i++)
        {
            gift.Click();
            TakeButton(gift).Click();
            Frames(3);
        }

        Assert.Equal(before + worth, PlayerDataManager.Coin);
    }

    [Fact]
    public void ATrackThatWasPutOutOfSightComesBack()
    {
        Open(level: 6, isVip: true);
        Track.ActveCanvas();
        Frames(1);
        // Out of sight isn't closed: the popup still counts as open while its object no longer
        // runs. Only the close that follows ends it.
        Assert.Equal((true, false), (PopupManager.Instance.IsOpendedPopup(), Track.Object.IsRunning));
        Track.OnPopupClose();
        Frames(60);
        PopupManager.Instance.Open(E_Popup.PopupVIPPass);
        // The reopened popup needs its own Init, as in Open. The row must then be running, so a
        // track that came back hidden would fail here.
        Track.Init(isInit: true, preKey: 0, isSld: true);
        Frames(20);
        Assert.True(Row(6).nomalCanvas.IsRunning);
    }

    [Fact]
    public void TheRingShowsKeysByTheGoalOfTheNextLevel()
    {
        Open(level: 6, isVip: false);
        var button = Enter(new SeasonButton());
        int goal = SeasonPassKeys.GoalAfter(6);
        // The division drops a remainder, and the expected value below repeats the same division.
        // With a goal of 7, the ring gets 3 keys and must show 100 * 3 / 7, about 42.857.
        button.ResetSldData(goal / 2);
        Assert.Equal(100f * (goal / 2) / goal, button.GetDown<CircleGauge>()!.Value, 3);
    }

    [Fact]
    public void WithoutThePassItsGiftsStayLocked()
    {
        Open(level: 6, isVip: false);
        int before = PlayerDataManager.Coin;

        ((Button)Row(6).premiumCanvas).Click();
        Frames(3);

        Assert.Equal(before, PlayerDataManager.Coin);
        // The locked gift still answers the click: it opens a bubble, and no coins are paid.
        Assert.True(Track.Object.GetDown<RewardBubble>()!.isOpen);
    }

    [Fact]
    public void WhatCoversTheTrackLeavesItAtItsPlace()
    {
        Open(level: 13, isVip: false);

        PopupManager.Instance.Open(E_Popup.PopupNotice);
        Frames(30);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(30);

        // Row searches the popup on top, so this line also needs the notice to be gone. Row 14 is
        // the one after the player's level of 13.
        Assert.True(Row(14).parent!.FindItem(14));
    }

    [Theory]
    [InlineData("levels")]
    [InlineData("locks")]
    [InlineData("claim")]
    public void EscapeAtAnyMomentGivesTheGameBack(string shown)
    {
        Enter(Record(level: 8, isVip: true));
        ShopStart.Fill();
        // Tries 18 moments, from 0 to 289 frames after the opening, so that the back key falls
        // into different parts of the animation. The rounds share one lobby, so whatever one of
        // them leaves behind would disturb the next.
        for (int moment = 0; moment < 300; moment += 17)
        {
            // Both values are set again in each round, since the end of a round expects them at 8
            // and false. For "levels" the shown level goes back to 6, which leaves 7 and 8 to be
            // shown.
            PlayerDataManager.isBuySeasonPass = shown != "claim";
            PlayerDataManager.currentSeasonLevel = shown == "levels" ? 6 : 8;
            PopupManager.Instance.Open(E_Popup.PopupVIPPass);
            Track.Init(isInit: shown != "levels", preKey: 2, isSld: true, isSeasonPassBuy: shown != "claim");
            if (shown == "claim") ((Button)Row(8).nomalCanvas).Click();
            Frames(moment);
            Track.OnClickBackKey();
            Frames(30);

            Assert.False(PopupManager.Instance.IsOpendedPopup());
            Assert.True(Lobby.HasInput, $"no input after {moment} frames");
            // Leaving early may not lose the outcome: the shown level must have arrived at 8 and
            // the flag of the purchase must be cleared, whichever moment was chosen.
            Assert.Equal((8, false), (PlayerDataManager.currentSeasonLevel, PlayerDataManager.isBuySeasonPass));
        }
    }

    /// <summary>
    /// A won level has brought the last keys of a step, so the track is about to open by itself. The player is faster and taps the lobby's
    /// button. The steps are then shown only once, and the game can be used afterwards.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    [InlineData(14)]
    public void ATapOnTheButtonGetsAheadOfTheNewLevel(int moment)
    {
        ShopStart.Fill();
        Enter(Record(level: 5, isVip: true));
        (PlayerDataManager.IsSeasonPassIntroduced, PlayerDataManager.currentSeasonLevel) = (true, 4);
        // The record is at level 5 and the shown level at 4, so exactly one level is left to show
        // when this step starts.
        Lobby.Run(HomeSteps.PassStep()!);
        Frames(moment);
        // A swipe over a distance of 0 is a tap. It lands on the button after 0, 9 or 14 frames of
        // the step that is already running.
        Swipe(Scenes.Active.GetDown<SeasonButton>()!.ToScreen(default), 0, rest: 300);

        Assert.True(Lobby.HasInput);
        Assert.Equal(5, PlayerDataManager.currentSeasonLevel);
        Assert.Contains(Track.Object.GetAll<Label>(), static label => label is { IsRunning: true, Text: "0/6" });
    }

    /// <summary>The ring is full, for a new level. Before the track opens by itself, the player buys the pass, which opens the track too.</summary>
    [Fact]
    public void TheRingIsntFullAfterAPurchaseHasShownTheNewLevel()
    {
        ShopStart.Fill();
        Enter(Record(level: 5, isVip: true));
        (PlayerDataManager.IsSeasonPassIntroduced, PlayerDataManager.currentSeasonLevel) = (true, 4);
        var button = Scenes.Active.GetDown<SeasonButton>()!;
        button.Count(1);
        // No frame passes between the start of this step and the opening below, so the purchase
        // gets ahead of it.
        Lobby.Run(HomeSteps.PassStep()!);
        PopupManager.Instance.Open(E_Popup.PopupVIPPass);
        Track.Init(isInit: true, preKey: 0, isSld: true, isSeasonPassBuy: true);
        Frames(60);
        Track.OnClickBackKey();
        Frames(60);
        // Checked after the track is closed, because the ring had been filled by the count of one
        // key above and must be empty once the level was shown.
        Assert.Equal(0, button.GetDown<CircleGauge>()!.Value);
    }

    /// <summary>The track is asked for an animation of new levels, but has shown them all.</summary>
    [Fact]
    public void ATrackWithoutNewLevelsCanBeTouchedAtOnce()
    {
        Open(level: 6, isVip: false);
        // Open has already initialised the track, so the second Init finds nothing to animate. The
        // check follows without a frame between, which means that input may not be held back even
        // briefly.
        Track.Init(isInit: false, preKey: 0, isSld: true);
        Assert.True(Lobby.HasInput);
    }

    /// <summary>
    /// A won level has brought the last keys of a step. Before the track opens by itself, the player opens something else. The track waits
    /// until that is closed.
    /// </summary>
    [Fact]
    public void TheNewLevelDoesntCoverWhatThePlayerHasOpened()
    {
        ShopStart.Fill();
        Enter(Record(level: 5, isVip: true));
        (PlayerDataManager.IsSeasonPassIntroduced, PlayerDataManager.currentSeasonLevel) = (true, 4);
        Lobby.Run(HomeSteps.PassStep()!);
        // Called in the same frame as the start of the step, so the settings are open before the
        // track can be.
        Lobby.OnClickOptionPopup();
        Frames(60);
        Assert.Equal(E_Popup.PopupSettings_Full, PopupManager.Instance.GetCurrentPopupType());

        PopupManager.Instance.GetCurrentPopup()!.OnClickBackKey();
        // Leaves time for the waiting track to open and to finish its animation, as the shown
        // level must have gone from 4 to 5 and input must be back.
        Frames(300);

        Assert.Equal(5, PlayerDataManager.currentSeasonLevel);
        Assert.True(Track.IsOnTop && Lobby.HasInput);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLessonEndsWithItsThirdTapAndOneOffer(bool isVip)
    {
        var lesson = BeginLesson(isVip);
        int coins = PlayerDataManager.Coin;

        Tap(Row(0).nomalCanvas);
        Assert.True(PlayerDataManager.Coin > coins, "the free gift isn't taken");
        // The second tap goes to the same gift, which was taken by the first. It must neither
        // close the lesson nor bring up the offer, which belongs to the third tap.
        Tap(Row(0).nomalCanvas);
        Assert.Same(lesson, PopupManager.Instance.GetCurrentPopup());
        Tap(Row(0).premiumCanvas);

        // An owner isn't offered the pass again.
        if (!isVip)
        {
            Assert.IsType<PopupVIPPassActivate>(PopupManager.Instance.GetCurrentPopup());
            PopupManager.Instance.GetCurrentPopup()!.OnClickBackKey();
        }
        Assert.Same(lesson, PopupManager.Instance.GetCurrentPopup());
        // Row 1 wasn't touched in the lesson, so its lock tells whether the track knows the owner:
        // locked without the pass, open with it.
        Assert.Equal(!isVip, Row(1).premiumCanvas.Children.Any(static part => part is { Name: "Lock", Active: true }));
        // The back key had no effect in BeginLesson. That it closes the popup now shows that the
        // lesson is over.
        lesson.OnClickBackKey();
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    [Fact]
    public void ADragInTheLessonLeavesTheFirstGiftsInPlace()
    {
        var lesson = BeginLesson(isVip: false);
        float before = Row(0).Object.WorldPosition.Y;

        // The drag and the plain tap count for two of the three taps at most, so the lesson must
        // still be running afterwards. The row has to stand exactly where it was, as later taps
        // aim at it.
        Tap(Row(0).nomalCanvas, drag: 400);
        Tap(Row(0).nomalCanvas);

        Assert.Equal(before, Row(0).Object.WorldPosition.Y);
        Assert.True(lesson.isTutorial);
    }

    /// <summary>Begins the lesson about the pass, up to its first words. The back key doesn't end it.</summary>
    static PopupSeasonPass BeginLesson(bool isVip)
    {
        Enter(Record(level: 0, isVip));
        ShopStart.Fill();
        PopupManager.Instance.Open(E_Popup.PopupVIPPass);
        var lesson = Track;
        lesson.Init(isInit: true, preKey: 0, isSld: true, isTutorial: true, isSeasonPassBuy: isVip);
        // Presses the back key after each of 120 frames. If one of them closed the lesson, the
        // rows that the tests look up next would be missing.
        for (int i = 0; i < 120; i++)
        {
            Frames(1);
            lesson.OnClickBackKey();
        }
        Assert.True(Lobby.HasInput);
        return lesson;
    }

    static void Open(int level, bool isVip)
    {
        Enter(Record(level, isVip));
        ShopStart.Fill();
        PopupManager.Instance.Open(E_Popup.PopupVIPPass);
        Track.Init(isInit: true, preKey: 0, isSld: true);
        Frames(20);
    }

    /// <summary>A player at this step of the pass who has taken no gift yet.</summary>
    static UserData Record(int level, bool isVip)
    {
        var player = Player(1);
        (player.gid, player.is_season_pass, player.season_pass_step) = (40, isVip ? 1 : 0, level);
        // The gifts are entered under the year and month of the game's Pacific calendar. Near the
        // turn of a month, the machine's own date could name another one.
        var today = SpecNeeds.Calendar.PacificNow;
        // Adds two entries for each step from 0 up to the level, one for each column. Level 2
        // gives six entries, and only that of step 0 in column 1 ends with a 1.
        for (int i = 0; i <= level; i++)
            for (int column = 0; column < 2; column++) player.user_season_pass_reward_list.Add(new(i, today.Year, today.Month, column, i == 0 ? column : 0));
        return player;
    }

    /// <summary>
    /// Gives null if no row has this idx at present, and the caller then fails at its first use of
    /// the row.
    /// </summary>
    static SeasonPassSlot Row(int level) => PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<SeasonPassSlot>().Find(row => row.idx == level)!;

    /// <summary>
    /// Relies on the order of the buttons inside the gift: the one for taking must be the last.
    /// </summary>
    static Button TakeButton(Rect gift) => gift.GetAll<Button>()[^1];

    /// <summary>
    /// Goes through the input queue instead of calling Click, so whatever holds back or covers
    /// input counts here. The place is worked out once, before the press, and a drag moves only the
    /// release.
    /// </summary>
    static void Tap(Rect control, float drag = 0)
    {
        var place = control.ToScreen(default);
        InputQueue.Press(place.X, place.Y);
        Frames(4);
        InputQueue.MoveTo(place.X, place.Y + drag);
        Frames(4);
        InputQueue.Release(place.X, place.Y + drag);
        Frames(20);
    }

    /// <summary>
    /// Only a gift of exactly one reward has an amount. For several rewards the text is empty,
    /// which matches the empty text that ShownAmount gives when no label is active.
    /// </summary>
    static string Amount(int group) => SpecDataManager.Instance.GetRewardDataList(group) is [var only]
        ? RewardItem.AmountText((ItemType)only.item_id, only.reward_count)
        : "";

    /// <summary>The amount shown beside a gift. A box shows none.</summary>
    static string ShownAmount(Rect gift) => gift.Children.OfType<Label>().FirstOrDefault(static label => label.Active)?.Text ?? "";
}

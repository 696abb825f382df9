/*
 * Tests the counters for lives and coins, the counting labels, the way numbers are written and the
 * short alerts. Start puts a player's record in place, a counter is built on it, and frames or
 * clicks then bring out its text and the actions it calls. The clock of the countdowns and the
 * frames of the game move separately: clock.Pass changes what is left, and frames let the counter
 * write it. A test therefore needs both, in that order, before it reads a countdown.
 */
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Services;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class CounterTests : PlayerTest
{
    [Theory]
    [InlineData(3, 0, 0, "3", "29:59", true)]
    [InlineData(5, 0, 0, "5", "Full", false)]
    [InlineData(6, 1, 0, "6", "29:59", true)]
    [InlineData(9, 0, 0, "9", "Full", false)]
    [InlineData(0, 0, 7200, "", "02:00:00", false)]
    [InlineData(2, 0, 97200, "", "1d 3h", false)]
    public void TheLivesTellHowManyAndHowLong(int lives, int pass, int unlimited, string count, string text, bool hasPlus)
    {
        // The folder for writing is set to the one already in use, so it stays the same.
        AppFolders.Use(writableFolder: AppFolders.Writable);
        // The life began to refill one second ago and takes 1800 seconds, so 1799 are left, shown
        // as "29:59".
        Start(new() { gid = 2, life = lives, is_season_pass = pass, life_expire_timestamp = clock.Seconds - 1 });
        if (unlimited > 0) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, unlimited, EarnedBy.Test, "", "");
        int asked = 0;
        var counter = Enter(HeartPanel.Build(() => asked++, () => { }));
        Frames(2);

        ((Button)counter).Click();

        // Five lives are full without the pass, while six with it are not. Without a plus, a click
        // leads nowhere, so asked stays 0. During unlimited lives the count is empty, and 97200
        // seconds are 27 hours, or "1d 3h".
        Assert.Equal((count, text, hasPlus, hasPlus ? 1 : 0), (Texts(counter)[0], Texts(counter)[1], ((CounterFrame)counter).Plus.Active, asked));
    }

    /// <summary>
    /// The counter shows how many lives teammates have sent, unless the player's own lives are full. In both cases a tap leads to
    /// the lives from teammates.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(5, false)]
    public void LivesFromMatesAreCountedOnceOneCanBeTaken(int lives, bool isCounted)
    {
        Start(new() { gid = 2, life = lives, life_expire_timestamp = clock.Seconds });
        int asked = 0;
        var counter = (CounterFrame)Enter(HeartPanel.Build(() => asked++, () => { }));
        // The source of the number is set after the counter has been built, so the frames below
        // give it time to ask again.
        counter.Get<HeartPanel>()!.TeamHearts = static () => 2;
        Frames(61);
        counter.Click();
        // With full lives neither the number nor the plus is there, but because mates have sent
        // lives, the tap still leads on.
        Assert.Equal((isCounted, isCounted, 1), (Texts(counter).Contains("2"), counter.Plus.Active, asked));
    }

    [Fact]
    public void TheWholePlusAndTheWholePictureLeadToMoreLives()
    {
        Start(new() { gid = 2, life = 3, life_expire_timestamp = clock.Seconds });
        int asked = 0;
        var counter = (CounterFrame)HeartPanel.Build(() => asked++, () => { });
        Enter(new Rect(720, 1280) { Components = { new Canvas() }, Children = { counter } });
        Frames(2);
        foreach (var (part, side) in new (Rect, int)[] { (counter.Plus, 1), (counter.Picture, -1) })
        {
            // The touch is 2 units inside the outer edge, on the right for the plus and on the
            // left for the picture. This shows that they take touches over their whole width.
            float x = part.ToScreen(new(side * (part.Width / 2 - 2), 0)).X;
            InputQueue.Press(x, 640);
            Frames(1);
            InputQueue.Release(x, 640);
            Frames(1);
        }
        Assert.Equal(2, asked);
    }

    [Fact]
    public void TheCountdownFollowsTheClockAndEndsWithTheCounter()
    {
        Start(new() { gid = 2, life = 3, life_expire_timestamp = clock.Seconds });
        var counter = (CounterFrame)Enter(HeartPanel.Build(() => { }, () => { }));
        Frames(2);
        clock.Pass(61);
        Frames(61);
        // 1800 less 61 leaves 1739 seconds, which is 28:59.
        Assert.Equal("28:59", counter.Number.Text);

        // After this the clock goes on but the text must not, or a destroyed counter would still
        // be at work.
        counter.Destroy();
        Frames(61);
        clock.Pass(61);
        Frames(61);
        Assert.Equal("28:59", counter.Number.Text);
    }

    [Fact]
    public void RemindersAreProposedOnceADayBeforeMoreLives()
    {
        Reminders.Service = new TestNotifications();
        Assets.Add(PopupTemplates.List());
        Start(new() { gid = 2, life = 3, life_expire_timestamp = clock.Seconds });
        int asked = 0;
        var counter = (Button)Enter(HeartPanel.Build(() => asked++, () => { }));
        Frames(2);

        counter.Click();
        // This click comes while the popup is open. It must not lead to the lives either, so asked
        // is still 0 below, and closing the popup leads there just once for both clicks.
        counter.Click();
        var popup = Assert.IsType<PopupNotifications>(PopupManager.Instance.GetCurrentPopup());
        Assert.Equal(0, asked);
        popup.OnClickClose();
        Frames(60);
        Assert.Equal((1, false), (asked, PopupManager.Instance.IsOpendedPopup()));

        // The proposal has been made for this day, so the click leads straight to the lives.
        counter.Click();
        Assert.Equal(2, asked);
    }

    /// <summary>
    /// A tap on the counter of lives first asks whether the game may send reminders. Whatever the answer, the tap must then lead to
    /// the lives.
    /// </summary>
    [Fact]
    public void WhoRefusesRemindersStillComesToTheLives()
    {
        Reminders.Service = new TestNotifications();
        Assets.Add(PopupTemplates.List());
        Start(new() { gid = 2, life = 3, life_expire_timestamp = clock.Seconds });
        int asked = 0;
        Enter(new SceneObject { Components = { new SceneClass() } });
        var counter = (Button)Enter(HeartPanel.Build(() => asked++, () => { }));
        Frames(2);
        counter.Click();
        // The answer is posted, so it runs within the next frames and not in the middle of the
        // test's own code.
        MainThread.Post(((PopupNotifications)PopupManager.Instance.GetCurrentPopup()!).OnClickAgree);
        Frames(2);

        // Escape comes after the player has agreed in the popup. Even so the tap must reach its
        // goal, and only once.
        InputQueue.Tap(Key.Escape);
        Frames(30);

        Assert.Equal(1, asked);
    }

    [Fact]
    public void CoinsFollowTheRecordOrCountUpWhenTold()
    {
        Start(new() { gid = 2, coin = 1000 });
        var counter = (CounterFrame)Enter(CoinPanel.Build(null));
        var panel = counter.Get<CoinPanel>()!;
        Frames(1);
        PlayerDataManager.GainCoin(234_567, EarnedBy.Test, "", "");
        Assert.Equal("235,567", counter.Number.Text);

        // With autoText off, the counter ignores a gain until CountTo is called, so the number can
        // wait for an animation.
        panel.autoText = false;
        PlayerDataManager.GainCoin(433, EarnedBy.Test, "", "");
        Assert.Equal("235,567", counter.Number.Text);
        panel.CountTo(235_567, PlayerDataManager.Coin, 0.5f);
        Frames(15);
        // A quarter of a second into half a second the number must lie strictly between start and
        // end, which proves that it doesn't jump.
        Assert.InRange(int.Parse(counter.Number.Text.Replace(",", "")), 235_568, 235_999);
        Frames(30);
        Assert.Equal("236,000", counter.Number.Text);

        // Another player has logged in while the counter waited in the pool.
        panel.autoText = true;
        // The record changes while the counter is off, so becoming active has to read it afresh.
        counter.Active = false;
        Start(new() { gid = 2, coin = 7 });
        counter.Active = true;
        Assert.Equal("7", counter.Number.Text);
    }

    /// <summary>The numbers may be larger than 32 bits can hold, have decimals, or be written in the caller's own way.</summary>
    [Fact]
    public void ALabelCountsAnyNumber()
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        Label[] labels = [.. Enumerable.Range(0, 3).Select(static _ => Enter(new Label(Look.Body)))];
        labels[0].CountTo(0L, 5_000_000_000, 0.2f);
        labels[1].CountTo(0.5, 2.25, 0.2f);
        labels[2].CountTo(9, 3, 0.2f, static value => $"x{value}");
        // The 0.2 seconds are over by now, so each label must show its exact end value. The third
        // counts downwards.
        Frames(20);
        Assert.Equal(["5,000,000,000", "2.25", "x3"], labels.Select(static label => label.Text));
    }

    [Theory]
    [InlineData("en", "235,567", "4.99 USD")]
    [InlineData("de", "235.567", "4,99 USD")]
    [InlineData("ko", "235,567", "4.99 USD")]
    [InlineData("fr", "235,567", "4.99 USD")]
    public void NumbersAreWrittenInTheLanguageOfTheTexts(string language, string coins, string price)
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        Start(new() { gid = 2, coin = 235_567 });
        // The language is chosen before the counter is built. Of these four, only German swaps
        // point and comma.
        SystemLanguage.Use(language);
        var counter = (CounterFrame)Enter(CoinPanel.Build(null));
        Frames(1);
        Assert.Equal((coins, price), (counter.Number.Text, new StorePrice(4.99m, "USD", IsForSale: true).Text));
    }

    [Fact]
    public void AToastFadesWhileTheGameStandsStillAndComesAgainFromItsOwnPlace()
    {
        var room = Enter(new Rect { Components = { new Canvas() } });
        SimpleAlert.ShowAlert(room, "First", 120);
        Frames(20);
        // The same text again while the first is still visible adds no second toast.
        SimpleAlert.ShowAlert(room, "First", 120);
        Assert.Single(room.Children);
        Frames(65);
        Assert.Empty(room.Children);

        Time.Scale = 0;
        SimpleAlert.ShowAlert(room, "Second", -120);
        var toast = Assert.Single(room.Children);
        // Game time stands still here, yet the toast lives and ends as before. After 30 frames it
        // is still opaque, at the -120 it was given and not where the first one was.
        Frames(30);
        Assert.Equal((-120, 1, "Second"), (toast.Y, toast.Get<Group>()!.Alpha, toast.GetDown<Label>()!.Text));
        Frames(35);
        Assert.Empty(room.Children);
    }

    /// <summary>
    /// The order of the labels matters to the callers: for the lives, the count comes first and the
    /// text second.
    /// </summary>
    static string[] Texts(SceneObject counter) => [.. counter.GetAll<Label>().Select(label => label.Text)];
}

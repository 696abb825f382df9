/*
 * Tests the popup that sells lives: what a purchase costs, how the popup reacts to lives that
 * arrive while it is open, and where the player stands after it closes. Its tests prepare a
 * player, enter the lobby, fill the shop and only then open the popup, through OfferLives or by
 * starting a level without lives. Some call the popup's handlers directly, while others tap
 * through the input queue to include its timing.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Shop;
using Velmorra.Tests.Services;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Shop;

public sealed class MoreLivesTests : LobbyVisit
{
    /// <summary>
    /// Filling up to five lives costs the same 600 coins whether five or three are missing: with
    /// two lives, 1000 coins become 400. With 599 coins, with five lives or with unlimited lives,
    /// nothing changes.
    /// </summary>
    [Theory]
    [InlineData(0, 600, 5, 0)]
    [InlineData(2, 1000, 5, 400)]
    [InlineData(0, 599, 0, 599)]
    [InlineData(5, 1000, 5, 1000)]
    [InlineData(0, 1000, 0, 1000, 1800)]
    public void CoinsFillUpWhatIsMissing(int lives, int coins, int livesAfter, int coinsAfter, int unlimitedSeconds = 0)
    {
        var player = Player(1);
        (player.life, player.coin) = (lives, coins);
        Enter(player);
        ShopStart.Fill();
        if (unlimitedSeconds > 0) PlayerDataManager.GetSaveItem(ItemType.LifeUnlimitedSec, unlimitedSeconds, EarnedBy.PurchaseByPackage, "", "");

        LevelNeeds.Shop.OfferLives();
        ((PopupMoreLives)PopupManager.Instance.GetCurrentPopup()!).OnClickGetLife();

        Assert.Equal((livesAfter, coinsAfter), (PlayerDataManager.Life, PlayerDataManager.Coin));
    }

    /// <summary>The start button shows how many lives are left, and unlimited lives for as long as they last.</summary>
    [Fact]
    public void TheWayBackShowsUnlimitedLivesWhileTheyLast()
    {
        var clock = new Clock();
        PlayerNeeds.Clock = clock;
        var player = Player(1);
        player.life = 0;
        Enter(player);
        var heart = new LivesLeft().Heart;
        Scenes.Active.Children.Add(heart);
        Frames(1);
        Assert.Equal("0", heart.GetDown<Label>()!.Text);
        PlayerDataManager.GetSaveItem(ItemType.LifeUnlimitedSec, 60, EarnedBy.PurchaseByPackage, "", "");
        Assert.Equal("", heart.GetDown<Label>()!.Text);
        // This is one second more than the 60 granted. The frames after it give the label time to
        // notice.
        clock.Now += TimeSpan.FromSeconds(61);
        Frames(90);
        Assert.Equal("0", heart.GetDown<Label>()!.Text);
    }

    sealed class Clock : TimeProvider
    {
        /// <summary>
        /// Stands still until a test moves it, so time passes only by the test's own steps.
        /// </summary>
        public DateTimeOffset Now { get; set; } = DateTimeOffset.UtcNow;
        public override DateTimeOffset GetUtcNow() => Now;
    }

    [Fact]
    public void ALifeThatComesBackMeanwhileLeadsIntoTheLevel()
    {
        var player = Player(1);
        player.life = 0;
        Enter(player);
        ShopStart.Fill();
        LevelNeeds.Shop.OfferLives();
        var popup = (PopupMoreLives)PopupManager.Instance.GetCurrentPopup()!;

        Frames(60);
        PlayerDataManager.SetLife(1);
        Frames(2);
        var play = Play(popup)!;
        // The play button has just appeared, maybe under a finger that was about to press something else. So the first tap must not
        // count.
        Tap(play);
        Assert.Same(popup, PopupManager.Instance.GetCurrentPopup());
        // After another 60 frames the same tap counts, and leads on to the level's popup.
        Frames(60);
        Tap(play);

        Assert.IsType<PopupGameStart>(PopupManager.Instance.GetCurrentPopup());
    }

    [Fact]
    public void WhatWasBoughtClosesThePopupWithoutAnotherWord()
    {
        var player = Player(1);
        (player.life, player.coin) = (0, 600);
        Enter(player);
        ShopStart.Fill();
        LevelNeeds.Shop.OfferLives();
        var popup = (PopupMoreLives)PopupManager.Instance.GetCurrentPopup()!;
        Frames(90);
        Tap(popup.Object.GetAll<Button>().Find(static button => button.Label.Text == "600")!);

        Assert.Equal((5, true), (PlayerDataManager.Life, popup.Object.IsRunning));
        // The purchase has raised the lives, yet the popup must not show the play button that a
        // life arriving by itself brings. The popup is still running here, so the button isn't
        // missing just because the popup has gone.
        Assert.Null(Play(popup));
    }

    /// <summary>
    /// Only closing the popup without a purchase brings the question. The 600 coins are just enough
    /// for the lives, and neither buying them nor looking for a team may lead to it.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("600", false)]
    [InlineData("Find a team", false)]
    public void RemindersAreProposedToWhoGoesWithoutLives(string? button, bool isAsked)
    {
        var popup = OfferLives(coins: 600, level: 30);
        if (button == null) popup.OnPopupClose();
        else popup.Object.GetAll<Button>(inactiveToo: true).Find(one => one.Label.Text == button)!.Clicked!();
        Assert.Equal(isAsked, PopupManager.Instance.GetCurrentPopup() is PopupNotifications);
    }

    /// <summary>
    /// In the lobby a popup shows the lives as a gift. In a level only the counter of lives shows them, and the player can go on at
    /// once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AYesToRemindersBringsHalfAnHourOfLivesOnceADay(bool isAtHome)
    {
        var popup = OfferLives(coins: 0, level: 5);
        if (!isAtHome) Lobby.Object.Destroy();
        popup.OnPopupClose();
        Play(((PopupNotifications)PopupManager.Instance.GetCurrentPopup()!).OnClickAgree);
        Play(Scenes.Persistent.GetAll<Button>().Find(static button => button.Label.Text == "Allow")!.Click);
        Frames(10);
        // Half an hour is 1800 seconds, and up to 10 of them may pass while the frames run.
        Assert.InRange(PlayerDataManager.RemainUnlimitedLifeSecond, 1790, 1800);

        // A second refusal on the same day must close the popup with no question after it, so no
        // popup is left at all.
        PopupManager.Instance.DeleteAllPopup();
        LevelNeeds.Shop.OfferLives();
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    /// <summary>Offers lives to a player without any, on a desktop that shows reminders.</summary>
    static PopupMoreLives OfferLives(int coins, int level)
    {
        Reminders.Service = new TestNotifications();
        var player = Player(1);
        (player.life, player.coin, player.gid) = (0, coins, level);
        Enter(player);
        ShopStart.Fill();
        LevelNeeds.Shop.OfferLives();
        return (PopupMoreLives)PopupManager.Instance.GetCurrentPopup()!;
    }

    /// <summary>
    /// The counter of lives must stay visible above the popup until the bought lives have arrived there. Then the level's popup
    /// must be open again.
    /// </summary>
    [Fact]
    public void WhoBuysLivesBeforeALevelStillStandsThere()
    {
        var player = Player(1);
        (player.life, player.coin) = (0, 600);
        Enter(player);
        ShopStart.Fill();
        Lobby.OnClickGameStart();
        var start = Assert.IsType<PopupGameStart>(PopupManager.Instance.GetCurrentPopup());
        start.Object.GetDown<GameStartPanel>()!.OnClickGameStart();
        var lives = Assert.IsType<PopupMoreLives>(PopupManager.Instance.GetCurrentPopup());
        Frames(60);
        var counter = Lobby.GetRewardItemPos(ItemType.Life)!;
        Assert.Equal((Layers.Popup, 1), (counter.Layer, counter.Get<Group>()!.Alpha));

        Play(lives.OnClickGetLife);
        // After 60 frames the counter is still raised above the popup. After 120 more it is hidden
        // on its own layer again, and the start popup is the very same object, not a new one.
        Frames(60);
        Assert.Equal((Layers.Popup, 1), (counter.Layer, counter.Get<Group>()!.Alpha));
        Frames(120);
        Assert.Same(start, PopupManager.Instance.GetCurrentPopup());
        Assert.Equal((Layers.Default, 0, 5), (counter.Layer, counter.Get<Group>()!.Alpha, PlayerDataManager.Life));
    }

    /// <summary>
    /// Finds the button by its term, not by the text shown. The result is null as long as the popup
    /// has no such button, which the test of a purchase relies on.
    /// </summary>
    static Button? Play(Popup popup) => popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Popup_GameStart_Play");

    /// <summary>
    /// Goes through the input queue instead of calling Click, so the popup can ignore a tap that
    /// comes too early. The frames after press and release let the game see each of them.
    /// </summary>
    static void Tap(Button button)
    {
        var place = button.ToScreen(default);
        InputQueue.Press(place.X, place.Y);
        Frames(2);
        InputQueue.Release(place.X, place.Y);
        Frames(2);
    }
}

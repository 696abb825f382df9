/*
 * Wins cookies, opens boxes through the event's popup and moves a test clock across days and
 * weeks. As each box holds a different power of ten and the player starts with one coin, the coin
 * total tells which boxes were paid and whether one was paid twice. Popups pay and close over
 * several frames, so most tests let frames pass before they check. The later tests cover when the
 * jar is in view and when the introduction is due.
 */
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>
/// Cookies open three boxes, which hold 10, 100 and 1000 coins. The clock starts on a Wednesday, the first day of the event.
/// </summary>
public sealed class CookieEventTests : PlayerTest
{
    public CookieEventTests()
    {
        // Goals count from the start of a record, not from the box before: 12 cookies reach only
        // the first, 45 reach all three. Weekdays 3 to 5 are Wednesday to Friday.
        Load(
            ("collection_pobbles", """[{"id":1,"collection_group_id":3,"start_weekday":3,"end_weekday":5}]"""),
            ("collection", """[{"group_id":3,"goal_value":10,"reward_group_id":1},{"group_id":3,"goal_value":25,"reward_group_id":2},{"group_id":3,"goal_value":45,"reward_group_id":3}]"""),
            ("reward", """[{"id":1,"group_id":1,"item_id":2,"reward_count":10},{"id":2,"group_id":2,"item_id":2,"reward_count":100},{"id":3,"group_id":3,"item_id":2,"reward_count":1000}]"""));
        Assets.Add(PopupTemplates.List());
        Start(new() { uid = 7, gid = 40, coin = 1 });
        Login();
    }

    /// <summary>
    /// Looks the record up at each use, so after a payment or a new week it can be a different one.
    /// It must not be used while there is no record.
    /// </summary>
    static UserPobbleCookieData Shown => PlayerDataManager.GetCurrentPobbleCookieData()!;

    [Fact]
    public void LastWeeksBoxesArePaidAndTakeNothingOfThisWeek()
    {
        clock.Utc = clock.Utc.AddDays(1);
        Win(12);
        clock.Utc = clock.Utc.AddDays(6);
        Win(3);
        // The 3 new cookies don't show yet: last week's record, with a box still to be opened,
        // comes first.
        Assert.Equal((12, true), (Shown.mission_value, Shown.IsOver()));

        Open().OnConfirmClick();
        Frames(300);

        // 12 cookies reach the goal of 10 but not that of 25, so 10 coins join the first one. Only
        // then does this week's record appear, with its 3 cookies intact.
        Assert.Equal(11, PlayerDataManager.Coin);
        Assert.Null(PopupManager.Instance.GetCurrentPopup());
        Assert.Equal((3, false), (Shown.mission_value, Shown.IsOver()));
    }

    [Fact]
    public void AProgramThatDiesInTheMiddlePaysEachBoxOnce()
    {
        // Interrupts the payment after 1, 98, 195 and so on up to 583 frames, to hit it at
        // different stages. Each round begins with one coin and no record.
        for (int frames = 1; frames < 600; frames += 97)
        {
            PlayerDataManager.SetCoin(1);
            PlayerDataManager.ClearPobbleCookieData();
            Win(45);
            var popup = Open();
            popup.OnConfirmClick();
            Frames(frames);
            Restart();
            Login();
            PopupManager.Instance.DeleteAllPopup();
            // With status 7 the popup isn't opened again, and the coins must already be complete.
            if (Shown.status != 7)
            {
                Open().OnConfirmClick();
                Frames(600);
            }
            Assert.Equal(1111, PlayerDataManager.Coin);
        }
    }

    /// <summary>The player has gone on elsewhere. So a new login brings that record, in which the other boxes can still be opened.</summary>
    [Fact]
    public void BoxesOfARecordThatWasReplacedArentPaid()
    {
        Win(45);
        Open().OnConfirmClick();
        // No frame has passed since the click, so the first box is already paid and the others are
        // still to come. Replacing the record now must stop them: the total stays at 11 and the
        // new status at 0.
        PlayerDataManager.SetPobbleCookieData([Shown with { status = 0 }]);
        Frames(600);

        Assert.Equal((11, 0), (PlayerDataManager.Coin, Shown.status));
    }

    [Fact]
    public void ItClosesAfterItsLastBoxButNothingElse()
    {
        Win(45);
        var popup = Open();
        for (int i = 0; i < 3; i++) popup.OpenBox(i);
        // Opening the same box again must add nothing to the 1111 coins.
        popup.OpenBox(2);
        // Lies on top when the event's popup closes by itself, which must not take this one along.
        var above = PopupManager.Instance.Open(E_Popup.PopupNotice, isCanOverlay: true, isOverlay: true);
        Frames(200);

        Assert.Equal(1111, PlayerDataManager.Coin);
        Assert.Same(above, PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>The jar is the event's button. It is seen on the days of the event, and longer while a box that was won waits.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void TheJarFollowsTheCalendarInAnOpenLobby(int cookies, bool staysForItsBox)
    {
        var jar = Enter(new DidavezArerurButton());
        Frames(1);
        Assert.True(jar.Active, "also before its popup has opened by itself");
        Win(cookies);
        var seen = new List<bool>();
        // The clock moves on after each look, so the list runs from Wednesday to the next
        // Wednesday. The goal of the first box is 10: with 9 cookies the jar is gone from Saturday
        // to Tuesday, with 10 it stays.
        for (int day = 0; day < 8; day++, clock.Utc = clock.Utc.AddDays(1))
        {
            Frames(70);
            seen.Add(jar.Active);
        }
        Assert.Equal([true, true, true, staysForItsBox, staysForItsBox, staysForItsBox, staysForItsBox, true], seen);
    }

    [Fact]
    public void WhoHasTappedOnTheJarNeedsNoIntroduction()
    {
        EventsStart.Fill();
        Open().OnPopupClose();
        Frames(60);
        Assert.Null(HomeSteps.FirstCookie());
    }

    /// <summary>The player logs in on a new device, which remembers no popups.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasOpenedABoxElsewhereNeedsNoIntroductionEither(bool hasOpened)
    {
        EventsStart.Fill();
        Win(12);
        if (hasOpened) Open().OpenBox(0);
        PopupManager.Instance.DeleteAllPopup();
        clock.Utc = clock.Utc.AddDays(7);
        // Empties what the device remembers, so that only the player's record from last week can
        // tell that a box was opened.
        GameMemory.Clear();
        Assert.Equal(hasOpened, HomeSteps.FirstCookie() == null);
    }

    static PopupPobbleCookieEvent Open() => (PopupPobbleCookieEvent)PopupManager.Instance.Open(E_Popup.PopupPobbleCookie);

    /// <summary>
    /// Pays as the end of a level would, with nothing but cookies in the result.
    /// </summary>
    static void Win(int cookies) =>
        EarnedRewards.Pay(new() { eventCoinCount = { [GameEndInfo.EventType.DidavezArerur] = cookies } }, GameEndInfo.EventType.DidavezArerur);
}

/*
 * Checks that the gift for a day with a win survives until a later visit and is offered in the
 * right order. The server's time is set before the lobby opens, and the wins wait in the player's
 * list of dues.
 */
using Velmorra.Data;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class LateGiftTests : LobbyVisit
{
    /// <summary>The player has won a level, but closed the game before the calendar with the day's gift opened.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void TheGiftOfADayWithAWinWaitsForTheNextVisit(int daysAgo, bool isTaken)
    {
        var now = DateTime.UtcNow;
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(now), "UTC");
        var date = now.AddDays(-daysAgo);
        var player = Player(2) with { user_due_list = [new(new DayOfWin { date = date })] };
        // The gift counts as taken through an entry stamped with the start of that local day,
        // whatever the hour of the win.
        if (isTaken) player.attendance_info.Add(new(1, 1, 0, (int)PlayerDataManager.DateTimeToTimeStamp(date.ToLocalTime().Date.ToUniversalTime())));
        Enter(player);
        Frames(120);
        // An untaken gift opens its calendar and stays due while that is open. A taken one opens
        // nothing, and its due is dropped.
        Assert.Equal(!isTaken, PopupManager.Instance.GetCurrentPopup() is PopupDailyEvent);
        Assert.Equal(!isTaken, Dues.Of<DayOfWin>().Count == 1);
    }

    /// <summary>Yesterday's gift is still due: its calendar comes first, then today's.</summary>
    [Fact]
    public void OneCalendarFollowsTheOther()
    {
        var now = DateTime.UtcNow;
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(now), "UTC");
        Enter(Player(2) with { user_due_list = [new(new DayOfWin { date = now.AddDays(-1) }), new(new DayOfWin { date = now })] });
        for (int day = 1; day <= 2; day++)
        {
            WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupDailyEvent);
            // Yesterday's calendar counts as day 1. Receiving its gift makes today's day 2.
            Assert.Equal(day, LocalUserDataManager.GetAttendanceDayCount());
            ((PopupDailyEvent)PopupManager.Instance.GetCurrentPopup()!).OnClickReceive();
            // The first calendar must be gone, or the next round would take it for the second.
            WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() == null);
        }
        // No third calendar may follow once both gifts are received.
        Frames(600);
        Assert.Null(PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>A player who has allowed reminders first gets the present for that, then the gift of the day.</summary>
    [Fact]
    public void WhoComesForAPresentIsGivenTodaysToo()
    {
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(DateTime.UtcNow), "UTC");
        PlayerDataManager.isShowNotification = true;
        Enter(Player(2));
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupItemReward);
        WaitUntil(static () =>
        {
            // The condition also closes the present, since the calendar can't be waited for while
            // the present stays open.
            if (PopupManager.Instance.GetCurrentPopup() is PopupItemReward present) present.OnClickBackKey();
            return PopupManager.Instance.GetCurrentPopup() is PopupDailyEvent;
        });
    }
}

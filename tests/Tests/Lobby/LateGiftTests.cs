using Velmorra.Data;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Tests.Story;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class LateGiftTests : LobbyVisit
{
    /// <summary>The game was closed before the calendar came up.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void TheGiftOfADayWithAWinWaitsForTheNextVisitOfThatDay(int daysAgo, bool isOffered)
    {
        var now = DateTime.UtcNow;
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(now), "UTC");
        Enter(Player(2) with { user_due_list = [new(new DayOfWin { date = now.AddDays(-daysAgo) })] });
        Frames(120);
        Assert.Equal(isOffered, PopupManager.Instance.GetCurrentPopup() is PopupDailyEvent);
        Assert.Equal(isOffered, Dues.Of<DayOfWin>().Count == 1);
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>The calendar's place on the way home.</summary>
static class DailyGifts
{
    const float LongestFlight = 8;

    /// <summary>The gift is that of the day on which the level was won, also when midnight has passed since.</summary>
    public static IEnumerator<Wait>? Show()
    {
        AttendanceReports.Send();
        var now = SpecNeeds.Calendar.ServerNow;
        // The server may have known of an earlier win. A clock that was ahead has seen no such day.
        var won = Dues.Of<DayOfWin>().Select(static win => win.date).Where(date => date <= now).DefaultIfEmpty(now).Max();
        return PopupDailyEvent.IsRewardable(won) ? Open(won) : null;
    }

    /// <summary>For who has won a level, and left before the calendar came up.</summary>
    public static IEnumerator<Wait>? ShowLate()
    {
        if (Show() is { } calendar) return calendar;
        if (ServerTime.IsValidServerTime()) Dues.Of<DayOfWin>().FindAll(static win => !DailyClock.IsToday(win.date)).ForEach(Dues.Settle);
        return null;
    }

    static IEnumerator<Wait> Open(DateTime day)
    {
        var lobby = UIManagerLobby.Instance;
        PopupManager.Instance.DeleteAllPopup();
        var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
        popup.Init(lobby.CreateRewardItem, day);
        yield return Wait.Until(() => !popup.Object.IsRunning);
        // The gift is on its way.
        var landing = new Landing(LongestFlight);
        yield return Wait.Until(() => lobby.HasInput || landing.IsOver);
    }
}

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

    /// <summary>Today's, unless the day of a win has one left.</summary>
    public static IEnumerator<Wait>? Show() => ShowLate() ?? (PopupDailyEvent.IsRewardable() ? Open(DailyClock.Today) : null);

    /// <summary>
    /// A gift is that of the day on which a level was won, also for who left before the calendar came up. Where there is none, nothing
    /// more comes of that win.
    /// </summary>
    public static IEnumerator<Wait>? ShowLate()
    {
        AttendanceReports.Send();
        if (PopupDailyEvent.FindDue() is { } day) return Open(day);
        if (ServerTime.IsValidServerTime()) Dues.Of<DayOfWin>().FindAll(static win => win.date <= SpecNeeds.Calendar.ServerNow).ForEach(Dues.Settle);
        return null;
    }

    /// <summary>One after the other, as long as they are taken.</summary>
    static IEnumerator<Wait> Open(DateTime first)
    {
        var lobby = UIManagerLobby.Instance;
        PopupManager.Instance.DeleteAllPopup();
        for (DateTime? day = first, shown = null; day != null && day != shown; day = PopupDailyEvent.FindDue())
        {
            var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
            popup.Init(lobby.CreateRewardItem, day);
            yield return Wait.Until(() => !popup.Object.IsRunning);
            // The gift is on its way.
            var landing = new Landing(LongestFlight);
            yield return Wait.Until(() => lobby.HasInput || landing.IsOver);
            shown = day;
        }
    }
}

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

    /// <summary>A gift is that of the day on which a level was won, also when midnight has passed since.</summary>
    public static IEnumerator<Wait>? Show()
    {
        AttendanceReports.Send();
        return PopupDailyEvent.FindDue() is { } day ? Open(day) : null;
    }

    /// <summary>For who has won a level, and left before the calendar came up.</summary>
    public static IEnumerator<Wait>? ShowLate()
    {
        if (Show() is { } calendar) return calendar;
        if (ServerTime.IsValidServerTime()) Dues.Of<DayOfWin>().FindAll(static win => !DailyClock.IsToday(win.Day)).ForEach(Dues.Settle);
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

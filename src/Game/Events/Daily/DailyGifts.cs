using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>Opens the calendar of daily gifts for a player who comes back to the lobby.</summary>
static class DailyGifts
{
    const float LongestFlight = 8;

    /// <summary>Opens the calendar with a missed gift of an earlier day, or else with today's gift. Null if no gift can be taken.</summary>
    public static IEnumerator<Wait>? Show() => ShowLate() ?? (PopupDailyEvent.IsRewardable() ? Open(DailyClock.Today) : null);

    /// <summary>
    /// Opens the calendar for the earliest day, today included, on which the player won a level but hasn't taken the gift. Wins on days
    /// without a gift are forgotten.
    /// </summary>
    public static IEnumerator<Wait>? ShowLate()
    {
        AttendanceReports.Send();
        if (PopupDailyEvent.FindDue() is { } day) return Open(day);
        if (ServerTime.IsValidServerTime()) Dues.Of<DayOfWin>().FindAll(static win => win.date <= SpecNeeds.Calendar.ServerNow).ForEach(Dues.Settle);
        return null;
    }

    /// <summary>Shows one gift after the other, as long as the player takes them.</summary>
    static IEnumerator<Wait> Open(DateTime first)
    {
        var lobby = UIManagerLobby.Instance;
        PopupManager.Instance.DeleteAllPopup();
        for (DateTime? day = first, shown = null; day != null && day != shown; day = PopupDailyEvent.FindDue())
        {
            var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
            popup.Init(lobby.CreateRewardItem, day);
            yield return Wait.Until(() => !popup.Object.IsRunning);
            // The next day waits until the gift has flown to its counter.
            var landing = new Landing(LongestFlight);
            yield return Wait.Until(() => lobby.HasInput || landing.IsOver);
            shown = day;
        }
    }
}

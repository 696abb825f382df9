using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>The calendar's place on the way home.</summary>
static class DailyGifts
{
    const float LongestFlight = 8;

    public static IEnumerator<Wait>? Show()
    {
        AttendanceReports.Send();
        return PopupDailyEvent.IsRewardable() ? Open() : null;
    }

    /// <summary>For who has won a level today, and left before the calendar came up.</summary>
    public static IEnumerator<Wait>? ShowLate()
    {
        var wins = Dues.Of<DayOfWin>();
        if (wins.Exists(static win => DailyClock.IsToday(win.date))) return Show();
        wins.ForEach(Dues.Settle);
        return null;
    }

    static IEnumerator<Wait> Open()
    {
        var lobby = UIManagerLobby.Instance;
        PopupManager.Instance.DeleteAllPopup();
        var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
        popup.Init(lobby.CreateRewardItem);
        yield return Wait.Until(() => !popup.Object.IsRunning);
        // The gift is on its way.
        var landing = new Landing(LongestFlight);
        yield return Wait.Until(() => lobby.HasInput || landing.IsOver);
    }
}

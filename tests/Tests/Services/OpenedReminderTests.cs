/*
 * Shows a reminder while the window is out of focus, then clicks it before or after the focus
 * returns, and counts the PUSH_START events on the server.
 */
using NotificationWrapper;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Server.Reports;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Services;

public class OpenedReminderTests : ServerTest
{
    /// <summary>Desktops differ in what the game hears first: the click, or that its window has the focus.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AClickIsReportedOnce(bool clickFirst)
    {
        var desktop = new TestNotifications();
        Reminders.Service = desktop;
        StartGame(StartServer(), () => IsLoggedIn);
        Preferences.SetInt("NotificationPermission", (int)NotificationPermission.Authorized);
        AppSignals.SetFocus(false);
        Reminders.Add(new(900, "", "", "2", DateTimeOffset.UtcNow));
        Reminders.ShowDue();

        if (clickFirst) Reminders.Open(desktop.Shown);
        AppSignals.SetFocus(true);
        if (!clickFirst) Reminders.Open(desktop.Shown);
        // Losing and regaining the focus once more must not report the same click again.
        AppSignals.SetFocus(false);
        AppSignals.SetFocus(true);

        PlayUntil(() => Clicks() > 0);
        // PlayUntil stops at the first event, so a second one gets 90 more frames to arrive before
        // the count.
        Frames(90);
        Assert.Equal(1, Clicks());
    }

    int Clicks() => Server!.Get<ReportService>().Records.Count(record => record.GetProperty("event_name").GetString() == "PUSH_START");
}

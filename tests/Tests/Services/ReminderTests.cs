/*
 * Checks which reminders are waiting, shown or taken back, with a clock set by the test and, in
 * two tests, TestNotifications as the desktop. Reminders get registered when the game loses the
 * focus, so the first two tests initialize the manager, take the focus away and then look at
 * Reminders.Waiting. The last test registers its reminders itself.
 */
using NotificationWrapper;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Services;

public class ReminderTests : PlayerTest
{
    /// <summary>
    /// Which reminders wait after the game has lost the focus at a given time: some that must be there, and some that mustn't.
    /// </summary>
    [Theory]
    [InlineData("2026-06-12 13:30", "120 06-12 18:00|131 06-13 12:00|51 06-12 19:00", "110 06-12")]
    [InlineData("2026-06-12 19:00", "131 06-13 12:00|127 06-19 18:00", "120 06-12|2 06-12")]
    [InlineData("2026-06-12 19:30", "131 06-13 12:00", "51 ")]
    [InlineData("2026-06-28 09:00", "521 06-30 19:30|523 06-28 19:30", "524 ")]
    public void RemindersFollowTheHourAndTheDay(string moment, string there, string missing)
    {
        // Parse leaves the kind open; SpecifyKind marks the time as UTC without shifting the hour.
        clock.Utc = DateTime.SpecifyKind(DateTime.Parse(moment), DateTimeKind.Utc);
        Start(new() { uid = 7, life = 5 });

        NotificationsManager.Instance.Initialize(new NotificationRegisterer());
        AppSignals.SetFocus(false);

        string waiting = string.Join('|', Reminders.Waiting.Select(one => $"{one.Data} {one.Due:MM-dd HH:mm}"));
        Assert.All(there.Split('|'), one => Assert.Contains(one, waiting));
        // The leading bar ties the number to the start of an entry: "2 06-12" must not match
        // inside an entry such as "12 06-12 18:00".
        Assert.All(missing.Split('|'), one => Assert.DoesNotContain($"|{one}", $"|{waiting}"));
    }

    [Theory]
    [InlineData(NotificationPermission.NotDetermined, false)]
    [InlineData(NotificationPermission.Denied, false)]
    [InlineData(NotificationPermission.Authorized, true)]
    public void OnlyWhoHasAgreedIsReminded(NotificationPermission answer, bool isReminded)
    {
        Reminders.Service = new TestNotifications();
        Preferences.SetInt("NotificationPermission", (int)answer);
        Start(new() { uid = 7, life = 5 });

        NotificationsManager.Instance.Initialize(new NotificationRegisterer());
        AppSignals.SetFocus(false);

        Assert.Equal(isReminded, Reminders.Waiting.Count > 0);
    }

    [Fact]
    public void OneReminderIsTakenBackAndTheOthersStay()
    {
        var desktop = new TestNotifications();
        Reminders.Service = desktop;
        Preferences.SetInt("NotificationPermission", (int)NotificationPermission.Authorized);
        clock.Utc = DateTime.UtcNow;
        DateTimeOffset now = clock.Utc, later = now.AddHours(1);
        var manager = NotificationsManager.Instance;
        // Registering before Initialize is an error, not something silently ignored.
        Assert.Throws<InvalidOperationException>(() => manager.RegisterLocalNotification("", later, "", 1));
        manager.Initialize(new NotificationRegisterer());
        var delivered = new List<(int, string)>();
        manager.LocalNotificationDelivered += reminder => delivered.Add((reminder.Id, reminder.Data));

        // With -1 the manager picks the id and returns it, while the reminder's data stays "-1".
        // Other ids come back unchanged.
        int own = manager.RegisterLocalNotification("", now, "", -1);
        int[] ids = [manager.RegisterLocalNotification("", now, "", 7),
            manager.RegisterLocalNotification("", later, "", 8), manager.RegisterLocalNotification("", later, "", 9, "league")];
        Reminders.ShowDue();
        manager.RemoveDisplayedNotification(own);
        manager.CancelRegisteredLocalNotification(8);

        Assert.Equal([7, 8, 9], ids);
        Assert.Equal([(7, "7"), (own, "-1")], delivered);
        // The desktop numbers what it shows from 1. The reminder with the manager's own id was
        // delivered second, after 7, so its number there is 2.
        Assert.Equal([2u], desktop.Removed);
        // 7 and the manager's own have been shown and 8 was cancelled, which leaves 9. Its data is
        // the text given, where 7 without one got its id as data.
        Assert.Equal("league", Assert.Single(Reminders.Waiting).Data);
    }
}

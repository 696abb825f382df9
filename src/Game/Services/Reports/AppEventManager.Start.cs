/*
 * Reports logins, session time, answers about reminders and the start of new days. CheckUTC0Time
 * starts WatchDay without waiting for it, and that loop has no exit, so a second call would run a
 * second loop and report each new day twice. SESSION_TIME leaves out the common values until the
 * login has succeeded.
 */
using System.Globalization;
using NotificationWrapper;
using Velmorra.Analytics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>Reports about starts of the game, the days on which it runs, and the player's permission for reminders.</summary>
public static partial class AppEventManager
{
    /// <summary>
    /// A new day may be noticed about this many seconds late.
    /// </summary>
    const float DayCheckSeconds = 120;

    static string StatusPush => NotificationsManager.Instance.GetNotificationPermission().ToString();

    public static void SendAppEventSessionTime() => Send("SESSION_TIME",
        [("at", SceneControlManager.Instance.currentSceneType), ("time", SessionManager.Instance.SeesionTime)], withCommon: PlayerDataManager.isLoginSuccess);

    public static void SendAppEventHistoryLogin() => Send("LOGIN", [("status_push", StatusPush)]);

    public static void SendAppEventHistoryStateInfo() => Send("STATE_INFO");

    public static void SendABTestInfo(string testName, string group) =>
        Send("ABTEST_INFO", [("test_name", testName), ("test_group", group), ("status_push", StatusPush)]);

    /// <summary>
    /// The time is local, as ten digits: year, month, day, hour and minute. The invariant culture
    /// keeps the device's language from changing the calendar.
    /// </summary>
    public static void SendLaunchWithOpenPush(string pushType) => Send("PUSH_START",
        [("time", PlayerNeeds.Clock.GetLocalNow().ToString("yyMMddHHmm", CultureInfo.InvariantCulture)), ("type", pushType)]);

    /// <summary>
    /// The status is sent as a number here, but as a text in SendClosePushPermissionPrompt.
    /// </summary>
    public static void SendClosePushPermissionPrePrompt(int status, string popupType) =>
        Send("PUSH_PRE_PERMISSION", [("type", popupType)], [("status", status)]);

    public static void SendClosePushPermissionPrompt(NotificationPermission status) => Send("PUSH_PERMISSION", [("status", status)]);

    public static void SendVelmorraPlayCount() => VelmoEvent.ReportPlayCount("Default");

    /// <summary>Reports a login at the start of each day, by UTC, while the game is left open.</summary>
    public static void CheckUTC0Time() => WatchDay().Forget();

    static async Task WatchDay()
    {
        // The day on which the watch starts is only remembered, not reported.
        int day = Today();
        while (true)
        {
            await Async.Seconds(DayCheckSeconds);
            // Only the day of the month is compared, and for any difference, so the step from 31
            // to 1 counts as well.
            if (Today() == day) continue;
            day = Today();
            SendAppEventHistoryLogin();
        }

        static int Today() => PlayerNeeds.Clock.GetUtcNow().Day;
    }

    // Nothing in the game calls these yet.
    public static void SendAppEventLaunched() => Send("APP_LAUNCHED");
    public static void SendAppEventSessionConnect() => Send("SESSION_CONNECT", withCommon: PlayerDataManager.isLoginSuccess);
}

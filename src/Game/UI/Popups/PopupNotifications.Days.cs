using Modules;
using NotificationWrapper;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>On which days the player may be asked about reminders.</summary>
public sealed partial class PopupNotifications
{
    const string POPUP_NOTIFICATION_OPEN_DATE = "POPUP_NOTIFICATION_OPEN_DATE";
    const string NOTIFICATION_NOT_DETERMINE_DATE = "NOTIFICATION_NOT_DETERMINE_DATE";
    const string NOTIFICATION_IS_OPENED_APP_2ND_LAUNCH = "NOTIFICATION_IS_OPENED_APP_2ND_LAUNCH";
    const int QuietDays = 6;

    static DateTime Today => PlayerNeeds.Clock.GetLocalNow().Date;

    /// <summary>
    /// Whether to ask as the game starts, as long as the player hasn't decided: at the second start, and from then on once a week. After a
    /// true answer, the player counts as asked.
    /// </summary>
    public static bool IsOpenableAtSplash()
    {
        if (NotificationsManager.Instance.GetNotificationPermission() != NotificationPermission.NotDetermined) return false;
        int today = GameUtils.ConvertToTimestamp(Today);
        if (!Preferences.Has(NOTIFICATION_NOT_DETERMINE_DATE)) Preferences.SetInt(NOTIFICATION_NOT_DETERMINE_DATE, today);
        if (!IsExpiredOpenDate()) return false;
        bool isQuiet = (Today - GameUtils.ConvertToDateTime(Preferences.GetInt(NOTIFICATION_NOT_DETERMINE_DATE))).Days is >= 0 and <= QuietDays;
        bool isFirstStart = AppEventDataManager.appEventUserData.total_session_count == 0;
        if (isQuiet && (isFirstStart || Preferences.GetBool(NOTIFICATION_IS_OPENED_APP_2ND_LAUNCH))) return false;
        Preferences.SetInt(NOTIFICATION_NOT_DETERMINE_DATE, today);
        Preferences.SetBool(NOTIFICATION_IS_OPENED_APP_2ND_LAUNCH, true);
        return true;
    }

    /// <summary>Whether to ask a player who is short of lives: if they haven't agreed to reminders yet, and weren't asked today.</summary>
    public static bool IsOpenableAtPopupMoreLives() =>
        NotificationsManager.Instance.GetNotificationPermission() != NotificationPermission.Authorized && IsExpiredOpenDate();

    /// <summary>
    /// Asks a player who is short of lives whether they want reminders, unless they have agreed already or were asked today.
    /// </summary>
    /// <param name="reward">Called after a yes, to pay the reward for it.</param>
    /// <param name="otherwise">Called after a no.</param>
    /// <returns>Whether the player is being asked.</returns>
    public static bool OpenForLives(Action reward, Action? otherwise)
    {
        if (!IsOpenableAtPopupMoreLives()) return false;
        ((PopupNotifications)PopupManager.Instance.Open(E_Popup.PopupNotifications)).Init(PopupNotificationsType.Heart, closeCallback: null, reward, otherwise);
        return true;
    }

    /// <summary>Whether the player can still be asked today. Never where the device can't show reminders.</summary>
    public static bool IsExpiredOpenDate() => Engine.Reminders.IsAvailable
        && GameUtils.ConvertToDateTime(Preferences.GetInt(POPUP_NOTIFICATION_OPEN_DATE, GameUtils.ConvertToTimestamp(Today.AddDays(-1)))) != Today;

    static void RememberOpening()
    {
        Preferences.SetInt(POPUP_NOTIFICATION_OPEN_DATE, GameUtils.ConvertToTimestamp(Today));
        Preferences.FlushInBackground();
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace NotificationWrapper;

/// <summary>The player's permission, and the reminders that the system shows while the game is in the background.</summary>
public sealed partial class NotificationsManager : SceneSingleton<NotificationsManager>
{
    const string PermissionKey = "NotificationPermission";

    INotificationRegisterer? registerer;

    static NotificationsManager() => GameLoop.OnReset(static () => OnNotificationPermissionChanged = null);

    public static event Action<NotificationPermission>? OnNotificationPermissionChanged;

    public bool Initialized => registerer != null;

    /// <summary>The address at which a push service could reach this device. There is none.</summary>
    public static string GetPushUserId() => "";

    /// <summary>To be called once. From then on the scheduler is told when the window loses and regains the focus.</summary>
    public void Initialize(INotificationRegisterer scheduler)
    {
        if (Initialized) throw new InvalidOperationException("NotificationsManager already initialized.");
        registerer = scheduler;
        AppSignals.Focus += OnFocus;
        Reminders.Opened += OnOpened;
        Reminders.Delivered += OnDelivered;
        scheduler.OnForeground(callFromInitializing: true);
    }

    /// <summary>
    /// What the player has answered when asked for permission. Denied if the system can't show notifications, so that nobody is asked then.
    /// </summary>
    public NotificationPermission GetNotificationPermission() =>
        Reminders.IsAvailable ? (NotificationPermission)Preferences.GetInt(PermissionKey) : NotificationPermission.Denied;

    /// <summary>Asks the player for permission to show reminders, since the system doesn't do so.</summary>
    public async Task<NotificationPermission> RequestNotificationPermission()
    {
        if (!Reminders.IsAvailable) return NotificationPermission.Denied;
        int answer = await SystemDialog.Ask(Texts.Get("Notification_Permission_Title"), Texts.Get("Notification_Permission_Desc"),
            Texts.Get("Notification_Permission_Allow"), Texts.Get("Notification_Permission_Deny"));
        var permission = answer == 0 ? NotificationPermission.Authorized : NotificationPermission.Denied;
        Preferences.SetInt(PermissionKey, (int)permission);
        // A player who agrees wants reminders, so the game's own switch for them goes on too.
        if (permission == NotificationPermission.Authorized) LocalUserDataManager.IsNotificationOn = true;
        Preferences.FlushInBackground();
        OnNotificationPermissionChanged.Raise(this, permission);
        return permission;
    }

    /// <summary>Asks the player for permission once more, since the system has no settings for it.</summary>
    public void OpenNotificationSettings() => RequestNotificationPermission().Forget();

    protected override void OnDestroy()
    {
        AppSignals.Focus -= OnFocus;
        Reminders.Opened -= OnOpened;
        Reminders.Delivered -= OnDelivered;
        base.OnDestroy();
    }

    /// <summary>
    /// Called when the player has opened a reminder. If the window has the focus already, the game is told at once that the
    /// player is back. Otherwise it is told when the window gets the focus.
    /// </summary>
    void OnOpened()
    {
        if (AppSignals.HasFocus) OnFocus(true);
    }

    void OnFocus(bool focused)
    {
        if (focused) registerer!.OnForeground(callFromInitializing: false);
        else registerer!.OnBackground();
    }
}

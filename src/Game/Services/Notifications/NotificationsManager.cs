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

    /// <summary>Where messages from outside reach this device: nowhere.</summary>
    public static string GetPushUserId() => "";

    /// <summary>Once; from then on the registerer hears when the window loses and regains the focus.</summary>
    public void Initialize(INotificationRegisterer scheduler)
    {
        if (Initialized) throw new InvalidOperationException("NotificationsManager already initialized.");
        registerer = scheduler;
        AppSignals.Focus += OnFocus;
        Reminders.Opened += OnOpened;
        Reminders.Delivered += OnDelivered;
        scheduler.OnForeground(callFromInitializing: true);
    }

    /// <summary>Where nobody shows notifications, there is nothing to ask the player for.</summary>
    public NotificationPermission GetNotificationPermission() =>
        Reminders.IsAvailable ? (NotificationPermission)Preferences.GetInt(PermissionKey) : NotificationPermission.Denied;

    /// <summary>Asks the player, in the system's place.</summary>
    public async Task<NotificationPermission> RequestNotificationPermission()
    {
        if (!Reminders.IsAvailable) return NotificationPermission.Denied;
        int answer = await SystemDialog.Ask(Texts.Get("Notification_Permission_Title"), Texts.Get("Notification_Permission_Desc"),
            Texts.Get("Notification_Permission_Allow"), Texts.Get("Notification_Permission_Deny"));
        var permission = answer == 0 ? NotificationPermission.Authorized : NotificationPermission.Denied;
        Preferences.SetInt(PermissionKey, (int)permission);
        // Who agrees wants to be reminded, wherever the question came from.
        if (permission == NotificationPermission.Authorized) LocalUserDataManager.IsNotificationOn = true;
        Preferences.FlushInBackground();
        OnNotificationPermissionChanged.Raise(this, permission);
        return permission;
    }

    /// <summary>The same dialog serves as the system's settings.</summary>
    public void OpenNotificationSettings() => RequestNotificationPermission().Forget();

    protected override void OnDestroy()
    {
        AppSignals.Focus -= OnFocus;
        Reminders.Opened -= OnOpened;
        Reminders.Delivered -= OnDelivered;
        base.OnDestroy();
    }

    /// <summary>The window may have the focus already; else that is still to come.</summary>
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

using NotificationWrapper;
using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>The switch for reminders. It is on only if the system lets them through too.</summary>
public sealed partial class OptionValueToggle_Notification : OptionValueToggle
{
    /// <summary>Gives the player half an hour of unlimited lives for a yes to reminders.</summary>
    public Action? Reward { get; init; }

    bool isShowing;

    static NotificationPermission Permission => NotificationsManager.Instance.GetNotificationPermission();

    public override bool GetValue() => LocalUserDataManager.IsNotificationOn && Permission == NotificationPermission.Authorized;

    /// <summary>
    /// Stores the choice, or asks for the permission to show reminders. Does nothing while the switch is merely being updated.
    /// </summary>
    public override void OnValueChange(bool isOn)
    {
        if (isShowing) return;
        if (Permission == NotificationPermission.Authorized) LocalUserDataManager.IsNotificationOn = isOn;
        if (!isOn) return;
        if (Permission == NotificationPermission.NotDetermined)
            ((PopupNotifications)PopupManager.Instance.Open(E_Popup.PopupNotifications))
                .Init(PopupNotificationsType.General, _ => UpdateToggleState(), Reward, null);
        else if (Permission == NotificationPermission.Denied)
            PopupManager.Instance.Open(E_Popup.PopupNotifications_ON, UpdateToggleState);
    }

    protected override void OnWake()
    {
        base.OnWake();
        AddInfo();
        NotificationsManager.OnNotificationPermissionChanged += OnPermission;
    }

    protected override void OnEnable()
    {
        isShowing = true;
        base.OnEnable();
        isShowing = false;
        undecided.Active = Permission == NotificationPermission.NotDetermined;
        bubble.Active = false;
    }

    protected override void OnDestroy() => NotificationsManager.OnNotificationPermissionChanged -= OnPermission;

    void OnPermission(NotificationPermission permission) => UpdateToggleState();

    void UpdateToggleState()
    {
        isShowing = true;
        toggle.IsSelected = GetValue();
        isShowing = false;
        undecided.Active = Permission == NotificationPermission.NotDetermined;
    }
}

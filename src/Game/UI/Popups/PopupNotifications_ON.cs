/*
 * Shows a popup whose button closes it and then opens the notification settings of the system. It
 * doesn't check the permission itself, so the code that opens it decides when it applies.
 */
using NotificationWrapper;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>Leads to the system's settings, if the player wants reminders but has forbidden them there.</summary>
public sealed class PopupNotifications_ON : Popup
{
    public static readonly Template Template = new(nameof(PopupNotifications_ON), Build);

    public override void OnPopupOpen()
    {
        base.OnPopupOpen();
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>
    /// Unlike PopupNotifications, doesn't wait for an answer: no permission is read and no callback
    /// runs after the settings open.
    /// </summary>
    public void OnClickGoToOperatingSystemSetting()
    {
        OnPopupClose();
        NotificationsManager.Instance.OpenNotificationSettings();
    }

    static SceneObject Build()
    {
        // Created before the frame, since the frame and the button's click handler must share this
        // one instance.
        var popup = new PopupNotifications_ON();
        return new PopupFrame(popup, PopupFrame.Medium, 400)
        {
            HasCross = true,
            Title = { Term = "Popup_NotificationsOn_Title" },
            Content = { new Label(Look.Body) { Term = "Popup_NotificationsOn_Desc", Anchors = Anchors.Fill } },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_NotificationsOn_Open" }, Clicked = popup.OnClickGoToOperatingSystemSetting } },
        };
    }
}

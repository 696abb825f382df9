using NotificationWrapper;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

public enum PopupNotificationsType { General, Heart }

/// <summary>Explains the reminders before the system asks whether the game may show them, and promises a present for a yes.</summary>
public sealed partial class PopupNotifications : Popup
{
    public static readonly Template Template = new(nameof(PopupNotifications), Build);

    string popupTypeForLog = "";
    Action<bool>? closeCallback;
    Action? closeRewardCallback, notRewardCallback;

    /// <summary>
    /// Sets the callbacks for the player's decision. closeCallback is called first, and told whether the player agreed. Then
    /// closeRewardCallback follows a yes, or notRewardCallback a no. Without a closeRewardCallback, the lobby pays the reward when it next
    /// opens. Must be called right after the popup was opened.
    /// </summary>
    public void Init(PopupNotificationsType type, Action<bool>? closeCallback, Action? closeRewardCallback, Action? notRewardCallback)
    {
        popupTypeForLog = type == PopupNotificationsType.Heart ? "life" : "reward";
        (this.closeCallback, this.closeRewardCallback, this.notRewardCallback) = (closeCallback, closeRewardCallback, notRewardCallback);
        popupName = $"PopupPush_{popupTypeForLog}";
        AppEventManager.OnPopupOpenCheck();
        RememberOpening();
    }

    public override void OnClickBackKey() => OnClickClose();
    public override void OnClickBackBlock() => OnClickClose();

    public void OnClickClose()
    {
        if (!IsOnTop) return;
        closeCallback?.Invoke(false);
        OnPopupClose();
        notRewardCallback?.Invoke();
        AppEventManager.SendClosePushPermissionPrePrompt(0, popupTypeForLog);
    }

    public void OnClickAgree() => Agree().Forget();

    async Task Agree()
    {
        AppEventManager.SendClosePushPermissionPrePrompt(1, popupTypeForLog);
        var answer = await NotificationsManager.Instance.RequestNotificationPermission();
        if (!Object.IsRunning) return;
        OnPopupClose();
        AppEventManager.SendClosePushPermissionPrompt(answer);
        closeCallback?.Invoke(answer == NotificationPermission.Authorized);
        if (answer != NotificationPermission.Authorized) notRewardCallback?.Invoke();
        else if (closeRewardCallback != null) closeRewardCallback();
        else PlayerDataManager.isShowNotification = true;
    }

    static SceneObject Build()
    {
        var popup = new PopupNotifications();
        return new PopupFrame(popup, PopupFrame.Medium, 620)
        {
            Title = { Term = "Popup_Notifications_Title" },
            Content =
            {
                new Image("Girl_Portrait_Cheer", 190, 190) { X = -140, Y = 92 },
                new Image("Icon_LifeUnlimited", 150, 150) { X = 90, Y = 100 },
                new Panel(Look.GreenTag, 150, 48) { X = 170, Y = 50, Children = { new Label(Look.GreenTag.Text) { Term = "Popup_Notifications_Time" } } },
                new Label(Look.Body) { Term = "Popup_Notifications_Desc", Y = -78, Width = 500, Height = 150 },
            },
            Buttons =
            {
                new Button(Look.Orange) { Label = { Term = "Popup_Notifications_Later" }, Clicked = popup.OnClickClose },
                new Button(Look.Green) { Label = { Term = "Popup_Notifications_Agree" }, Clicked = popup.OnClickAgree },
            },
        };
    }
}

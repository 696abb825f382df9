using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Services;

namespace NotificationWrapper;

/// <summary>Plans the reminders each time the window loses the focus, and cancels them when it regains the focus.</summary>
public sealed partial class NotificationRegisterer : INotificationRegisterer
{
    const string CounterKey = "NOTIFICATION_ID_INC";

    static int alreadyProcLocalNotiId;

    int idInc = Preferences.GetInt(CounterKey);

    static NotificationRegisterer() => GameLoop.OnReset(static () => alreadyProcLocalNotiId = 0);

    static DateTimeOffset Now => PlayerNeeds.Clock.GetLocalNow();

    public void OnForeground(bool callFromInitializing)
    {
        if (!callFromInitializing) SendAppEventLaunchWithOpenPush();
    }

    public void OnBackground()
    {
        if (!LocalUserDataManager.IsNotificationOn) return;
        RegisterHeartFullCharged();
        RegisterRegularPush();
        RegisterLuxuryLeague();
        RegisterTalentShow();
        RegisterSeasonPass();
        RegisterCollectEvent();
        SaveNotificationId();
    }

    /// <summary>The next free id. Each reminder has its own, also in later runs of the program.</summary>
    public int GetNotificationId() => idInc = idInc == int.MaxValue ? 1 : idInc + 1;

    public void SaveNotificationId()
    {
        Preferences.SetInt(CounterKey, idInc);
        Preferences.FlushInBackground();
    }

    /// <summary>Reports once which reminder has brought the player back. Also removes all reminders, planned and shown.</summary>
    public static void SendAppEventLaunchWithOpenPush()
    {
        var notifications = NotificationsManager.Instance;
        if (notifications.GetLastClickedLocalNotification() is { } opened && opened.Id != alreadyProcLocalNotiId)
        {
            alreadyProcLocalNotiId = opened.Id;
            AppEventManager.SendLaunchWithOpenPush(opened.Data);
        }
        notifications.CancelAllRegisteredLocalNotifications();
        notifications.RemoveAllDisplayedNotifications();
    }

    /// <summary>Plans a reminder, unless it would come at night.</summary>
    void RegisterByDay(DateTimeOffset at, NotificationId kind)
    {
        if (at.Hour is >= 8 and <= 20) Register(at, $"Push_Local_type{(int)kind}_Title", $"Push_Local_type{(int)kind}_Description", (int)kind);
    }

    void Register(DateTimeOffset at, string titleTerm, string bodyTerm, int data, string? number = null)
    {
        string body = Texts.Get(bodyTerm);
        NotificationsManager.Instance.RegisterLocalNotification(number == null ? body : body.Replace("{0}", number), at,
            titleTerm == "" ? "" : Texts.Get(titleTerm), GetNotificationId(), data.ToString(CultureInfo.InvariantCulture));
    }
}

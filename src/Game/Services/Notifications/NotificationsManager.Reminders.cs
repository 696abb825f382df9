using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace NotificationWrapper;

/// <summary>The pending reminders, those that are shown, and the one that has brought the player back.</summary>
public sealed partial class NotificationsManager
{
    const int NoId = -1;

    /// <summary>Raised when a reminder was shown.</summary>
    public event Action<Reminder>? LocalNotificationDelivered;

    /// <summary>Plans a reminder. None is planned for a time that has passed, or for a player who hasn't allowed reminders.</summary>
    /// <param name="id">The id of the reminder; -1 for a random one.</param>
    /// <param name="data">What reports call the reminder; by default the given id.</param>
    /// <returns>The id of the reminder; -1 if none was planned.</returns>
    public int RegisterLocalNotification(string body, DateTimeOffset deliveryTime, string title, int id, string? data = null)
    {
        CheckInitialized();
        if (deliveryTime < PlayerNeeds.Clock.GetLocalNow()) return NoId;
        if (Reminders.IsAvailable && GetNotificationPermission() != NotificationPermission.Authorized) return NoId;
        data ??= id.ToString(CultureInfo.InvariantCulture);
        if (id == NoId) id = Random.Shared.Next();
        Reminders.Add(new(id, title == "" ? Texts.Get("Notification_Game_Channel_Name") : title, body, data, deliveryTime));
        return id;
    }

    public void CancelAllRegisteredLocalNotifications()
    {
        CheckInitialized();
        Reminders.CancelWaiting();
    }

    public void RemoveAllDisplayedNotifications()
    {
        CheckInitialized();
        Reminders.RemoveShown();
    }

    public Reminder? GetLastClickedLocalNotification()
    {
        CheckInitialized();
        return Reminders.LastOpened;
    }

    void CheckInitialized()
    {
        if (!Initialized) throw new InvalidOperationException("Must call Initialize() first.");
    }

    void OnDelivered(Reminder reminder) => LocalNotificationDelivered.Raise(this, reminder);

    // Nothing in the game calls these yet.

    public void CancelRegisteredLocalNotification(int id)
    {
        CheckInitialized();
        Reminders.CancelWaiting(id);
    }

    public void RemoveDisplayedNotification(int id)
    {
        CheckInitialized();
        Reminders.RemoveShown(id);
    }
}

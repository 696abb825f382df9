namespace NotificationWrapper;

/// <summary>Decides which reminders the player gets. Called at the start, and when the window loses or regains the focus.</summary>
public interface INotificationRegisterer
{
    void OnForeground(bool callFromInitializing);
    void OnBackground();
}

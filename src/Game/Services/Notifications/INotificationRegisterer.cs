namespace NotificationWrapper;

/// <summary>Decides which reminders the player gets. Called at the start, and when the game goes to the background and returns.</summary>
public interface INotificationRegisterer
{
    void OnForeground(bool callFromInitializing);
    void OnBackground();
}

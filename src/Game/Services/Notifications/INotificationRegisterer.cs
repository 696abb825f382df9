namespace NotificationWrapper;

/// <summary>Decides which reminders the player gets. Called when the game goes to the background and when it returns.</summary>
public interface INotificationRegisterer
{
    void OnForeground(bool callFromInitializing);
    void OnBackground();
}

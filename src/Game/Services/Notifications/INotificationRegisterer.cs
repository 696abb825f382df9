namespace NotificationWrapper;

/// <summary>Who decides what the player is reminded of.</summary>
public interface INotificationRegisterer
{
    void OnForeground(bool callFromInitializing);
    void OnBackground();
}

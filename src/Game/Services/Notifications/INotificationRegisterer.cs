namespace NotificationWrapper;

/// <summary>Decides what the player is reminded of. It is told when the game goes to the background, and when it is back.</summary>
public interface INotificationRegisterer
{
    void OnForeground(bool callFromInitializing);
    void OnBackground();
}

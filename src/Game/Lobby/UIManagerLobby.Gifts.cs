using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby gives.</summary>
public sealed partial class UIManagerLobby
{
    const int NotificationSeconds = 1800;

    /// <summary>The game was opened from a reminder, or one was agreed to before the lobby was there.</summary>
    void InitNotification()
    {
        if (!PlayerDataManager.isShowNotification) return;
        PlayerDataManager.isShowNotification = false;
        GetNotification();
    }

    /// <summary>Half an hour of unlimited lives.</summary>
    public void GetNotification()
    {
        PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, NotificationSeconds, EarnedBy.Notification, "Lobby", "Notification");
        PlayerDataManager.SaveUserData(uploadServer: true);
        ShowSimpleAlert(Texts.Get("Lobby_UnlimitedLives"), 0);
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>What popups need of the lobby in which they open.</summary>
public interface IPopupLobby
{
    /// <summary>The counter or button in the lobby that receives this kind of reward; null if there is none.</summary>
    Rect? GetRewardItemPos(ItemType type) => null;

    /// <summary>Turns all touches in the lobby on or off, those on popups included.</summary>
    void SetInput(bool isOn) { }

    /// <summary>
    /// Shows this many coins less than the player has, while they still fly to the counter. After they have landed, call CountCoins.
    /// </summary>
    void HoldCoins(int count) { }
    void CountCoins(int count) { }

    /// <summary>
    /// Shows this many seconds of unlimited lives less than the player has, while they still fly to the counter. After they have landed,
    /// call this with a negative number.
    /// </summary>
    void HoldLives(int seconds) { }

    /// <summary>Rewards the player for agreeing to reminders.</summary>
    void GetNotification() { }
}

/// <summary>What the settings need of the player's team.</summary>
public interface IPopupTeam
{
    /// <summary>Asks whether the player really wants to leave the team.</summary>
    void AskToLeave() { }
    void OpenSearch() { }

    /// <summary>Closes the connection to the chat during a login, since another player may be logged in afterwards.</summary>
    void DisconnectChat() { }
    void ReconnectChat() { }

    /// <summary>Shows or covers the chat after the player has switched it on or off in the settings.</summary>
    void SettingChat() { }
}

/// <summary>
/// What popups need of the lobby and the teams, which they can't call directly. The lobby and the teams register here when the game starts.
/// </summary>
public static class PopupNeeds
{
    sealed class Nobody : IPopupLobby, IPopupTeam;

    static readonly Nobody nobody = new();

    static PopupNeeds() => GameLoop.OnReset(static () => (Lobby, Team) = (nobody, nobody));

    public static IPopupLobby Lobby { get; set; } = nobody;
    public static IPopupTeam Team { get; set; } = nobody;
}

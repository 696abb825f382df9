using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>What popups need of the lobby in which they open.</summary>
public interface IPopupLobby
{
    /// <summary>The counter or button that receives such a reward; none for what has no place in the lobby.</summary>
    Rect? GetRewardItemPos(ItemType type) => null;

    /// <summary>Turns all touches in the lobby on or off, those on popups included.</summary>
    void SetInput(bool isOn) { }

    /// <summary>
    /// Leaves so many coins out of the counter. The player has them already,
    /// but they are still flying there, until they land and are counted.
    /// </summary>
    void HoldCoins(int count) { }
    void CountCoins(int count) { }

    /// <summary>
    /// Leaves so many seconds of unlimited lives out of their counter, as they are still flying there. Negative once they have landed.
    /// </summary>
    void HoldLives(int seconds) { }

    /// <summary>Gives the player the present for a yes to reminders.</summary>
    void GetNotification() { }
}

/// <summary>What the settings need of the player's team.</summary>
public interface IPopupTeam
{
    /// <summary>Asks whether the player really wants to leave the team.</summary>
    void AskToLeave() { }
    void OpenSearch() { }

    /// <summary>Closes the connection to the chat during a login, with which the player may become another one.</summary>
    void DisconnectChat() { }
    void ReconnectChat() { }

    /// <summary>Shows or covers the chat after the player has switched it on or off in the settings.</summary>
    void SettingChat() { }
}

/// <summary>What popups need of the lobby and the teams, which they don't know. Both put themselves here when the game starts.</summary>
public static class PopupNeeds
{
    sealed class Nobody : IPopupLobby, IPopupTeam;

    static readonly Nobody nobody = new();

    static PopupNeeds() => GameLoop.OnReset(static () => (Lobby, Team) = (nobody, nobody));

    public static IPopupLobby Lobby { get; set; } = nobody;
    public static IPopupTeam Team { get; set; } = nobody;
}

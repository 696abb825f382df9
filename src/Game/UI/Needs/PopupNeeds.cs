using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>The lobby, as the popups that open there need it.</summary>
public interface IPopupLobby
{
    /// <summary>The counter or button that receives such a reward; none for what has no place in the lobby.</summary>
    Rect? GetRewardItemPos(ItemType type) => null;

    /// <summary>All touches of the lobby, popups included.</summary>
    void SetInput(bool isOn) { }

    /// <summary>So many coins are in the record already, but still on their way to the counter; then they land.</summary>
    void HoldCoins(int count) { }
    void CountCoins(int count) { }

    /// <summary>The same for seconds of unlimited lives; less than none when they land.</summary>
    void HoldLives(int seconds) { }

    /// <summary>Pays the present for a yes to reminders.</summary>
    void GetNotification() { }
}

/// <summary>The player's team, as the settings need it.</summary>
public interface IPopupTeam
{
    /// <summary>Asks whether the player really wants to leave the team.</summary>
    void AskToLeave() { }
    void OpenSearch() { }

    /// <summary>The chat is closed while the player becomes another one.</summary>
    void DisconnectChat() { }
    void ReconnectChat() { }

    /// <summary>Whether the player wants to read it has changed.</summary>
    void SettingChat() { }
}

/// <summary>What popups ask of the rooms above, which put themselves here when the game starts.</summary>
public static class PopupNeeds
{
    sealed class Nobody : IPopupLobby, IPopupTeam;

    static readonly Nobody nobody = new();

    static PopupNeeds() => GameLoop.OnReset(static () => (Lobby, Team) = (nobody, nobody));

    public static IPopupLobby Lobby { get; set; } = nobody;
    public static IPopupTeam Team { get; set; } = nobody;
}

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

    /// <summary>Pays the present for a yes to reminders.</summary>
    void GetNotification() { }

    /// <summary>Asks whether the player really wants to leave the team.</summary>
    void AskToLeaveTeam() { }
    void OpenTeamSearch() { }

    /// <summary>The team's chat is closed while the player becomes another one.</summary>
    void DisconnectChat() { }
    void ReconnectChat() { }

    /// <summary>The player wants to read it, or not.</summary>
    void SettingChat() { }
}

/// <summary>What popups ask of the rooms above. The lobby puts itself here when it starts.</summary>
public static class PopupNeeds
{
    sealed class Nobody : IPopupLobby;

    static readonly Nobody nobody = new();

    static PopupNeeds() => GameLoop.OnReset(static () => Lobby = nobody);

    public static IPopupLobby Lobby { get; set; } = nobody;
}

using Velmorra.Engine;

namespace Velmorra.UI;

/// <summary>The lobby, as the popups that open there need it.</summary>
public interface IPopupLobby
{
    /// <summary>Pays the present for a yes to reminders.</summary>
    void GetNotification() { }

    /// <summary>Rankings on show still have the player's old name.</summary>
    void ShowNewName() { }

    /// <summary>Asks whether the player really wants to leave the team.</summary>
    void AskToLeaveTeam() { }
    void OpenTeamSearch() { }

    /// <summary>The team's chat is closed while the player becomes another one.</summary>
    void DisconnectChat() { }
    void ReconnectChat() { }
}

/// <summary>What popups ask of the rooms above. The lobby puts itself here when it starts.</summary>
public static class PopupNeeds
{
    sealed class Nobody : IPopupLobby;

    static readonly Nobody nobody = new();

    static PopupNeeds() => GameLoop.OnReset(static () => Lobby = nobody);

    public static IPopupLobby Lobby { get; set; } = nobody;
}

using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby needs from the league, which is for players who have finished everything.</summary>
public interface ILobbyLeague
{
    /// <summary>Makes the league's own button. It replaces the button for builds while the player can take part in a league.</summary>
    Rect BuildButton() => new Rect();

    /// <summary>Makes the ballroom, which replaces the room while the player is in the league.</summary>
    Rect BuildBallroom() => new Rect { Active = false };

    /// <summary>Leads into the league, or to its ranking. Offline it says why that isn't possible.</summary>
    void Visit() { }

    /// <summary>Opens a popup with a text about the league.</summary>
    void Announce(string term, Action then) { }

    /// <summary>Shows the final ranking of a league that has ended, with the player's prize.</summary>
    void ShowResult(List<RankInfo> ranking) { }
}

/// <summary>A part of the lobby that looks different while the player is in the league.</summary>
public interface ILeagueLook
{
    void Refresh(bool isInLeague);
}

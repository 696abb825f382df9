using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The league of those who have finished everything, as the lobby knows it.</summary>
public interface ILobbyLeague
{
    /// <summary>Takes the place of the build button once there is nothing left to build.</summary>
    Rect BuildButton() => new Rect();

    /// <summary>Lies in the place of the room while the player is in the league.</summary>
    Rect BuildBallroom() => new Rect { Active = false };

    /// <summary>Into the league, or to its ranking; offline it says why not.</summary>
    void Visit() { }

    /// <summary>Tells of the league by the text of a term, and goes on from there.</summary>
    void Announce(string term, Action then) { }

    /// <summary>One that is over, with the prize.</summary>
    void ShowResult(List<RankInfo> ranking) { }
}

/// <summary>Looks different in the lobby while the player is in the league.</summary>
public interface ILeagueLook
{
    void Refresh(bool isInLeague);
}

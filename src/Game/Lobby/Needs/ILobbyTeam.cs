using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby and the rankings need from the player's team.</summary>
public interface ILobbyTeam
{
    /// <summary>
    /// The team's row in the rankings. The device knows its own team sooner than the server's lists do. Null while it isn't known.
    /// </summary>
    RankInfo? Own => null;

    LobbyPage BuildPage() => new("Team");

    /// <summary>Prepares the pictures that lists of teams and members need.</summary>
    void Prefetch() { }

    /// <summary>The number of lives that team mates have sent and that wait to be taken.</summary>
    int Hearts => 0;

    /// <summary>Makes the list of the lives that team mates have sent. It is filled each time it comes into view.</summary>
    Rect BuildHearts() => new();

    /// <summary>Shows a bubble beside a row of a ranking, with the way to the team that the row names.</summary>
    void ShowBubble(Rect row, int guild_id) { }

    /// <summary>Offers the team mates a present in the chat, after the player has bought the pass.</summary>
    void GiveGifts() { }

    /// <summary>Opens the team's page at the chat, where lives are asked for. Does nothing without a team.</summary>
    void OpenChat() { }
}

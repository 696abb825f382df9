using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The player's team, as the rooms below it know it.</summary>
public interface ILobbyTeam
{
    /// <summary>As rankings show it. The device knows it sooner than the server's lists; null while nobody has told it.</summary>
    RankInfo? Own => null;

    LobbyPage BuildPage() => new("Team");

    /// <summary>Has the art drawn that comes with lists of teams and members.</summary>
    void Prefetch() { }

    /// <summary>Lives that others have sent, to be taken.</summary>
    int Hearts => 0;

    /// <summary>The list of them. It is filled each time it comes into view.</summary>
    Rect BuildHearts() => new();

    /// <summary>Beside a row of a list, the way to the team that is named there.</summary>
    void ShowBubble(Rect row, int guild_id) { }

    /// <summary>The player has bought the pass, which holds something for each mate.</summary>
    void GiveGifts() { }

    /// <summary>Where lives are asked for, on the team's page. Nothing without a team.</summary>
    void OpenChat() { }
}

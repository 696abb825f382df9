using Module_3Match;

namespace Velmorra.Net;

/// <summary>What the reports tell about the running level, beside what the board itself knows.</summary>
public interface IReportedLevel
{
    InGameManager Rules { get; }

    /// <summary>The server's number for this play of the level. It comes with the reply to the start report; 0 until then.</summary>
    int GameId { get; }

    /// <summary>The id under which the level is stored.</summary>
    int MapId { get; }

    /// <summary>The level's number as the player sees it. A league has level numbers of its own.</summary>
    int Number { get; }
    DateTime Started { get; }

    /// <summary>Wins in a row before this level.</summary>
    int Streak { get; }

    /// <summary>
    /// What the level began with: its moves, how many pieces the goals asked for, and the sum of their weights. A piece that takes more
    /// work weighs more.
    /// </summary>
    (int Moves, int Pieces, int Weight) AtStart { get; }

    /// <summary>How many rockets, bombs and colour bombs the player has chosen to start with, joined by ",".</summary>
    string PreBoosters { get; }
    int Uses(Booster.Type type);

    /// <summary>
    /// How many pieces the goal at this index still asks for; 0 beyond the last goal. The two methods below tell this for all goals: as a
    /// list joined by ",", and as a sum.
    /// </summary>
    int GetRemainMissionCount(int index);
    string GetRemainMissionCountString();
    int GetTotalRemainMissionCount();

    bool IsLeague => false;

    /// <summary>The id of the league that the level is played in; 0 outside of leagues.</summary>
    int League => 0;
    int GiftStep => 0;
    int ContinueMoves => 0;
    int Tiaras => 0;
    int Cups => 0;
}

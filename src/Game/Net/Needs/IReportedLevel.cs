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

    /// <summary>The level's number as the player sees it. The league numbers its levels by itself.</summary>
    int Number { get; }
    DateTime Started { get; }

    /// <summary>Wins in a row before this level.</summary>
    int Streak { get; }

    /// <summary>When the level began: the moves, the pieces that the goals ask for, and their weight, since some take more work.</summary>
    (int Moves, int Pieces, int Weight) AtStart { get; }

    /// <summary>How many rockets, bombs and colour bombs the player has chosen to start with, joined by ",".</summary>
    string PreBoosters { get; }
    int Uses(Booster.Type type);

    /// <summary>
    /// How many pieces the goal at this index still asks for; 0 beyond the last goal. Below: the same for all goals, joined by ",", and
    /// their sum.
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

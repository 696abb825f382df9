using Module_3Match;

namespace Velmorra.Net;

/// <summary>The running level as its reports tell it, beside what the board itself knows.</summary>
public interface IReportedLevel
{
    InGameManager Rules { get; }

    /// <summary>From the reply to the start report; 0 until then.</summary>
    int GameId { get; }

    /// <summary>The id of the level's record.</summary>
    int MapId { get; }

    /// <summary>The number that the player sees, which the league counts by itself.</summary>
    int Number { get; }
    DateTime Started { get; }

    /// <summary>Wins in a row before this level.</summary>
    int Streak { get; }

    /// <summary>As the level began: moves, pieces that the goals ask for, and their weight.</summary>
    (int Moves, int Pieces, int Weight) AtStart { get; }

    /// <summary>Chosen pieces S1, S3 and S4, joined by ",".</summary>
    string PreBoosters { get; }
    int Uses(Booster.Type type);

    /// <summary>What the goals still ask for: each, 0 beyond the last, all joined by ",", and all together.</summary>
    int GetRemainMissionCount(int index);
    string GetRemainMissionCountString();
    int GetTotalRemainMissionCount();

    bool IsLeague => false;

    /// <summary>The one whose round it is.</summary>
    int League => 0;
    int GiftStep => 0;
    int ContinueMoves => 0;
    int Tiaras => 0;
    int Cups => 0;
}

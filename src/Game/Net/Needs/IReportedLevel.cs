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

    /// <summary>Chosen pieces S1, S3 and S4, joined by ",".</summary>
    string PreBoosters { get; }

    /// <summary>Uses of hammer, darts, roller and shuffler, joined by ",".</summary>
    string BoosterUses { get; }
    int ContinueMoves => 0;
    int Tiaras => 0;
    int Cups => 0;
}

using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>
/// The games of one level, and what of them misses the aims. The simple player has moves in plenty: it doesn't look at those that
/// are left, so a game with fewer is the same, only shorter.
/// </summary>
sealed record LevelResult(RoadLevel Level, List<Visit> Visits, int Moves)
{
    /// <summary>The league draws from here on, where levels have a tenth fewer moves.</summary>
    const int FirstOfLeague = 101, LastOfLeague = 149;

    public const int FewestMoves = 12, MostMoves = 35;

    /// <summary>Who lacks no more was close, even where the goals ask for little.</summary>
    const int FewThings = 2;

    IEnumerable<PlayedLevel> Tries => Visits.SelectMany(visit => new[] { visit.First, visit.Again }).Distinct();

    public IEnumerable<PlayedLevel> Troubled => Tries.Where(game => game.Trouble != "");
    public double First => Share(visit => IsWon(visit.First, Moves));
    public double Again => Share(visit => IsWon(visit.Again, Moves));
    public double League => Share(visit => IsWon(visit.First, Moves * 9 / 10));
    public double Shuffled => Share(visit => visit.First.Shuffles > 0);
    public int Untaught => Visits.Count(visit => visit.First.Untaught > 0);

    /// <summary>The middle one of the wins at the first try.</summary>
    public int MovesLeft => Middle([.. Visits.Where(visit => IsWon(visit.First, Moves)).Select(visit => Moves - visit.First.MovesMade).Order()]);

    List<PlayedLevel> Lost => [.. Tries.Where(game => !IsWon(game, Moves))];

    /// <summary>How often a loss was near; there may be none.</summary>
    public double? Near => Lost is { Count: > 0 } lost ? 100.0 * lost.Count(IsNear) / lost.Count : null;

    public static bool IsWon(PlayedLevel game, int moves) => game.IsWon && game.MovesMade <= moves;

    bool IsNear(PlayedLevel game) => (Moves < game.Open.Length ? game.Open[Moves] : game.Lacks) <= Math.Max(FewThings, game.Asked / 10);

    static int Middle(List<int> ordered) => ordered.Count == 0 ? 0 : ordered[ordered.Count / 2];

    double Share(Func<Visit, bool> which) => 100.0 * Visits.Count(which) / Visits.Count;

    /// <summary>The fewest moves that meet the aims; where none do, those that come closest.</summary>
    public LevelResult WithFittingMoves()
    {
        var all = Enumerable.Range(FewestMoves, MostMoves - FewestMoves + 1).Select(moves => this with { Moves = moves }).ToList();
        return all.Find(result => result.IsRight) ?? all.MinBy(result => result.Distance)!;
    }

    bool IsRight => First >= Level.Aims.Best && First <= Level.Aims.To && Again >= Level.Aims.Again
        && MovesLeft >= Level.Aims.LeastLeft && MovesLeft <= Level.Aims.MostLeft;

    /// <summary>In points of the first try; a move too many or too few weighs as much as five.</summary>
    double Distance => Math.Abs(First - Level.Aims.Best) + 2 * Math.Max(0, Level.Aims.Again - Again)
        + 5 * Math.Abs(MovesLeft - Math.Clamp(MovesLeft, Level.Aims.LeastLeft, Level.Aims.MostLeft));

    /// <summary>Few games are right to some points only.</summary>
    public IEnumerable<string> Misses()
    {
        double doubt = 40 / Math.Sqrt(Visits.Count);
        var aims = Level.Aims;
        if (First < aims.From - doubt) yield return "too hard";
        if (First > aims.To + doubt) yield return "too easy";
        if (Again < aims.Again - doubt) yield return "needs gifts";
        if (MovesLeft < aims.LeastLeft || MovesLeft > aims.MostLeft) yield return "moves left";
        if (Lost.Count >= 10 && Near < 33 - 2 * doubt) yield return "lost by far";
        if (Moves is < FewestMoves or > MostMoves) yield return "moves";
        if (Shuffled > 10) yield return "shuffles";
        if (Level.Number is >= FirstOfLeague and <= LastOfLeague && League < 20) yield return "league";
    }
}

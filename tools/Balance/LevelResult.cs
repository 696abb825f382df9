using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>
/// The games of one level, and how they compare with its aims. Simple players get more moves than the level allows. Their game
/// counts as won if it was won within the level's moves, so other numbers of moves can be tried without playing again.
/// </summary>
sealed record LevelResult(RoadLevel Level, List<Visit> Visits, int Moves)
{
    /// <summary>The first and last level that the league uses. It gives them a tenth fewer moves.</summary>
    const int FirstOfLeague = 101, LastOfLeague = 149;

    public const int FewestMoves = 12, MostMoves = 35;

    /// <summary>A loss counts as a near win if at most this many blocks were missing, even if the goals ask for few blocks.</summary>
    const int FewThings = 2;

    IEnumerable<PlayedLevel> Tries => Visits.SelectMany(visit => new[] { visit.First, visit.Again }).Distinct();

    public IEnumerable<PlayedLevel> Troubled => Tries.Where(game => game.Trouble != "");
    public double First => Share(visit => IsWon(visit.First, Moves));
    public double Again => Share(visit => IsWon(visit.Again, Moves));
    public double League => Share(visit => IsWon(visit.First, Moves * 9 / 10));
    public double Shuffled => Share(visit => visit.First.Shuffles > 0);
    public int Untaught => Visits.Count(visit => visit.First.Untaught > 0);

    /// <summary>How many moves are left after a win at the first try: the median.</summary>
    public int MovesLeft => Middle([.. Visits.Where(visit => IsWon(visit.First, Moves)).Select(visit => Moves - visit.First.MovesMade).Order()]);

    List<PlayedLevel> Lost => [.. Tries.Where(game => !IsWon(game, Moves))];

    /// <summary>How many percent of the losses were near wins. Null if no game was lost.</summary>
    public double? Near => Lost is { Count: > 0 } lost ? 100.0 * lost.Count(IsNear) / lost.Count : null;

    public static bool IsWon(PlayedLevel game, int moves) => game.IsWon && game.MovesMade <= moves;

    bool IsNear(PlayedLevel game) => (Moves < game.Open.Length ? game.Open[Moves] : game.Lacks) <= Math.Max(FewThings, game.Asked / 10);

    static int Middle(List<int> ordered) => ordered.Count == 0 ? 0 : ordered[ordered.Count / 2];

    double Share(Func<Visit, bool> which) => 100.0 * Visits.Count(which) / Visits.Count;

    /// <summary>
    /// The same games, judged with the fewest moves that meet the aims. If no number of moves does,
    /// takes the one that comes closest.
    /// </summary>
    public LevelResult WithFittingMoves()
    {
        var all = Enumerable.Range(FewestMoves, MostMoves - FewestMoves + 1).Select(moves => this with { Moves = moves }).ToList();
        return all.Find(result => result.IsRight) ?? all.MinBy(result => result.Distance)!;
    }

    bool IsRight => First >= Level.Aims.Best && First <= Level.Aims.To && Again >= Level.Aims.Again
        && MovesLeft >= Level.Aims.LeastLeft && MovesLeft <= Level.Aims.MostLeft;

    /// <summary>
    /// How far the result is from the aims, in percentage points of first tries won. Points of later tries count double, and
    /// each move above or below the aim counts as five.
    /// </summary>
    double Distance => Math.Abs(First - Level.Aims.Best) + 2 * Math.Max(0, Level.Aims.Again - Again)
        + 5 * Math.Abs(MovesLeft - Math.Clamp(MovesLeft, Level.Aims.LeastLeft, Level.Aims.MostLeft));

    /// <summary>Names what misses the aims. With few games the shares are less exact, so small misses don't count.</summary>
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

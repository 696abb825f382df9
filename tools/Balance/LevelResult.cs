using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>The games of one level, and what of them misses the aims.</summary>
sealed class LevelResult(RoadLevel level, List<PlayedLevel> games)
{
    /// <summary>The league draws from here on, where levels have a tenth fewer moves.</summary>
    const int FirstOfLeague = 101, LastOfLeague = 149;

    /// <summary>Up to here a newcomer wins as well, and who plays better has many moves left.</summary>
    const int LastForNewcomers = 15;

    /// <summary>Who lacks no more was close, even where the goals ask for little.</summary>
    const int FewThings = 2;

    readonly List<PlayedLevel> won = games.FindAll(game => game.IsWon);

    public List<PlayedLevel> Troubled { get; } = games.FindAll(game => game.Trouble != "");
    public double Won => Share(won.Count);
    public double MovesLeft => won.Select(game => game.MovesLeft).DefaultIfEmpty().Average();
    public double Shuffled => Share(games.Count(game => game.Shuffles > 0));

    /// <summary>The player doesn't look at the moves that are left: a game with fewer is the same, only shorter.</summary>
    public double League => Share(won.Count(game => game.MovesMade <= (game.MovesMade + game.MovesLeft) * 9 / 10));

    /// <summary>The middle one of the lost games.</summary>
    PlayedLevel? Lost => games.Where(game => !game.IsWon).OrderBy(game => game.Lacks).ToList() is { Count: > 0 } lost ? lost[lost.Count / 2] : null;

    /// <summary>Which part of the goals that one lacks.</summary>
    public double Lacks => Lost is { Asked: > 0 } lost ? 100.0 * lost.Lacks / Math.Max(lost.Asked, lost.Lacks) : 0;

    public int MovesFor(int share) => won.Select(game => game.MovesMade).Order().ElementAtOrDefault((games.Count * share + 99) / 100 - 1);

    double Share(int count) => 100.0 * count / games.Count;

    /// <summary>Few games are right to ten points only.</summary>
    public IEnumerable<string> Misses()
    {
        int doubt = games.Count < 400 ? 5 : 0;
        if (Won < level.From - doubt) yield return "too hard";
        if (Won > level.To + doubt) yield return "too easy";
        if (level.Moves is < 12 or > 35) yield return "moves";
        if (MovesLeft < 2 || MovesLeft > 8 && level.Number > LastForNewcomers) yield return "moves left";
        if (games.Count - won.Count >= 5 && Lacks >= 15 && Lost!.Lacks > FewThings) yield return "lost by far";
        if (Shuffled > 10) yield return "shuffles";
        if (level.Number is >= FirstOfLeague and <= LastOfLeague && League < 20) yield return "league";
    }
}

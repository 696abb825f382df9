using Velmorra.Tools;

namespace Velmorra.Balance;

static class Table
{
    /// <summary>What levels are tuned to, from very hard to easy.</summary>
    static readonly int[] shares = [40, 50, 55, 60, 75, 80, 90];

    public static void PrintHead() =>
        Console.WriteLine($"level  won  aim    moves  left  lacks  {string.Concat(shares.Select(share => $"{share,4}%"))}  league  shuffled  untaught  seconds  trouble");

    /// <summary>One line for a level; false when a game went wrong.</summary>
    public static bool Print(RoadLevel level, List<PlayedLevel> games)
    {
        var result = new LevelResult(level, games);
        Console.WriteLine($"{level.Number,5} {result.Won,3:0}%  {level.From}-{level.To,-3} {level.Moves,5} {result.MovesLeft,5:0.0} {result.Lacks,5:0}%  "
            + string.Concat(shares.Select(share => result.MovesFor(share) is > 0 and var moves ? $"{moves,5}" : "    -"))
            + $"  {result.League,5:0}% {result.Shuffled,8:0}% {games.Count(game => game.Untaught > 0),9} {games.Average(game => game.Seconds),8:0}"
            + $"  {(result.Troubled.Count == 0 ? "" : result.Troubled.Count)}  {string.Join(", ", result.Misses())}");
        foreach (var trouble in result.Troubled.Select(game => game.Trouble).Distinct().Take(3)) Console.WriteLine("       " + trouble);
        return result.Troubled.Count == 0;
    }
}

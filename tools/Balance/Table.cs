using Velmorra.Tools;

namespace Velmorra.Balance;

static class Table
{
    /// <summary>A level's place in the rhythm: from hard to easy.</summary>
    static readonly int[] shares = [75, 80, 85, 90, 95];

    public static void PrintHead() =>
        Console.WriteLine($"level  won  moves left  {string.Concat(shares.Select(share => $"{share,4}%"))}  shuffles  untaught  seconds  trouble");

    /// <summary>One line for a level; false when a game went wrong.</summary>
    public static bool Print(string file, List<PlayedLevel> games)
    {
        var won = games.FindAll(game => game.IsWon);
        var troubled = games.FindAll(game => game.Trouble != "");
        var needed = won.Select(game => game.MovesMade).Order().ToList();
        var enough = shares.Select(share => needed.ElementAtOrDefault((games.Count * share + 99) / 100 - 1)).Select(moves => moves > 0 ? $"{moves,5}" : "    -");
        Console.WriteLine($"{Path.GetFileNameWithoutExtension(file),5} {100.0 * won.Count / games.Count,3:0}% {won.Select(game => game.MovesLeft).DefaultIfEmpty().Average(),11:0.0}  {string.Concat(enough)}"
            + $" {games.Sum(game => game.Shuffles),9} {games.Count(game => game.Untaught > 0),9} {games.Average(game => game.Seconds),8:0}  {(troubled.Count == 0 ? "" : troubled.Count)}");
        foreach (var trouble in troubled.Select(game => game.Trouble).Distinct().Take(3)) Console.WriteLine("       " + trouble);
        return troubled.Count == 0;
    }
}

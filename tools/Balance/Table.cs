using Velmorra.Tools;

namespace Velmorra.Balance;

static class Table
{
    /// <summary>One line for a level; false when a game went wrong.</summary>
    public static bool Print(string file, List<PlayedLevel> games)
    {
        var won = games.FindAll(game => game.IsWon);
        var troubled = games.FindAll(game => game.Trouble != "");
        var enough = won.Select(game => game.MovesMade).Order().Skip((int)Math.Ceiling(games.Count * 0.8) - 1).Take(1);
        Console.WriteLine($"{Path.GetFileNameWithoutExtension(file),5} {100.0 * won.Count / games.Count,3:0}% {won.Select(game => game.MovesLeft).DefaultIfEmpty().Average(),11:0.0} {string.Concat(enough),8}"
            + $" {games.Sum(game => game.Shuffles),9} {games.Average(game => game.Seconds),8:0}  {(troubled.Count == 0 ? "" : troubled.Count)}");
        foreach (var trouble in troubled.Select(game => game.Trouble).Distinct().Take(3)) Console.WriteLine("       " + trouble);
        return troubled.Count == 0;
    }
}

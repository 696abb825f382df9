using Velmorra.Data;

namespace Velmorra.Server.Rankings;

/// <summary>Shortens long rankings to the first rows, and the rows around the player or team that asks.</summary>
static class Ranks
{
    /// <summary>The maximum length of a ranking that is sent whole, and the number of rows in each part of a longer ranking.</summary>
    public const int Whole = 200, Part = 100;

    /// <summary>Numbers the rows of a sorted list with their ranks.</summary>
    public static IEnumerable<RankInfo> Ranked(this IEnumerable<RankInfo> sorted, int first = 1) => sorted.Select((row, i) =>
    {
        row.rank = first + i;
        return row;
    });

    /// <param name="place">The index of the row of the player or team that asks. Negative if there is none.</param>
    public static List<RankInfo> Shorten(List<RankInfo> ranked, int place) =>
        ranked.Count <= Whole ? ranked : [.. ranked.Take(Part), .. place < 0 ? [] : Around(ranked, place).Where(static row => row.rank > Part)];

    public static IEnumerable<RankInfo> Around(List<RankInfo> ranked, int place) => ranked.Skip(place - Part / 2).Take(Part + Math.Min(0, place - Part / 2));
}

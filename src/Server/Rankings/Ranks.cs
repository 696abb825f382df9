using Velmorra.Data;

namespace Velmorra.Server.Rankings;

/// <summary>A long ranking isn't sent whole: only its first rows, and those around whoever asks.</summary>
static class Ranks
{
    /// <summary>The most rows of a ranking that is sent whole, and how many rows each part of a longer one has.</summary>
    public const int Whole = 200, Part = 100;

    /// <summary>Gives the rows of a sorted list their ranks.</summary>
    public static IEnumerable<RankInfo> Ranked(this IEnumerable<RankInfo> sorted, int first = 1) => sorted.Select((row, i) =>
    {
        row.rank = first + i;
        return row;
    });

    /// <param name="place">The index of the row of whoever asks; negative if there is none.</param>
    public static List<RankInfo> Shorten(List<RankInfo> ranked, int place) =>
        ranked.Count <= Whole ? ranked : [.. ranked.Take(Part), .. place < 0 ? [] : Around(ranked, place).Where(static row => row.rank > Part)];

    public static IEnumerable<RankInfo> Around(List<RankInfo> ranked, int place) => ranked.Skip(place - Part / 2).Take(Part + Math.Min(0, place - Part / 2));
}

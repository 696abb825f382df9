using Velmorra.Data;

namespace Velmorra.Server.Rankings;

static class Ranks
{
    /// <summary>Numbers a sorted list from 1 on.</summary>
    public static IEnumerable<RankInfo> Ranked(this IEnumerable<RankInfo> sorted) => sorted.Select(static (row, i) =>
    {
        row.rank = i + 1;
        return row;
    });
}

using System.Collections.Concurrent;
using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>
/// Chooses the seed of each week's league, which decides on which level each round is played. Of the many seeds that a week
/// may have, it takes the one whose levels repeat latest.
/// </summary>
sealed class LeagueSeeds(ShippedTables tables)
{
    const int Rounds = 60;

    /// <summary>
    /// How many numbers each week has for itself. A round's level follows from the sum of seed and round, so weeks that share
    /// no number never repeat each other.
    /// </summary>
    const int ForEachWeek = 10_000;

    readonly Lazy<LeagueRounds> rounds = new(() => new(tables.Difficulties, tables.LastLevel));
    readonly ConcurrentDictionary<int, int> chosen = [];

    public int Of(Week week) => chosen.GetOrAdd(week.Number, number => Choose(number * ForEachWeek));

    int Choose(int first)
    {
        (int best, double least) = (first, double.MaxValue);
        for (int seed = first; seed < first + ForEachWeek - Rounds; seed++)
            if (Sameness(seed, least) is var sameness && sameness < least) (best, least) = (seed, sameness);
        return best;
    }

    /// <summary>How much the levels of a seed repeat. The sooner a level comes back, the more it weighs.</summary>
    double Sameness(int seed, double enough)
    {
        double sum = 0;
        var last = new Dictionary<int, int>();
        for (int round = 1; round <= Rounds && sum < enough; round++)
        {
            if (rounds.Value.MapOf(round, seed) is not { } map) continue;
            if (last.TryGetValue(map, out int before)) sum += 1.0 / (round - before) / (round - before);
            last[map] = round;
        }
        return sum;
    }
}

using System.Collections.Concurrent;
using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>
/// Chooses the seed of each week's league, which decides the level of each round. Among the week's possible seeds, takes the one whose
/// levels repeat the least.
/// </summary>
sealed class LeagueSeeds(ShippedTables tables)
{
    const int Rounds = 60;

    /// <summary>
    /// How many numbers are reserved for each week. The level of a round depends on the sum of seed and round. So weeks with separate
    /// numbers don't repeat each other.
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

    /// <summary>How much the levels of a seed repeat. A level that comes back sooner counts more.</summary>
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

using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>
/// Creates the league's row in the design tables for each week. The row contains the dates, and a seed that gives the week its own levels.
/// </summary>
sealed class LeagueSeason(ShippedTables tables)
{
    readonly LeagueSeeds seeds = new(tables);

    public List<SpecLeague> Rows(long now)
    {
        var week = Calendar.League.At(now);
        var rows = tables.Rows<SpecLeague>("league");
        foreach (var row in rows) (row.random_seed, row.start_datetime, row.end_datetime) = (Seed(week), Time(week.Begin), Time(week.End));
        return rows;
    }

    /// <summary>The version of the league's table. It grows each week, so that every game loads the new row.</summary>
    public static int Version(int shipped, long now) => shipped + Calendar.League.At(now).Number;

    public int Seed(Week week) => seeds.Of(week);

    /// <summary>
    /// A time in UTC. JSON writes it with a "Z" at the end. Without the "Z", the game would read it as the device's local time.
    /// </summary>
    public static DateTime Time(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
}

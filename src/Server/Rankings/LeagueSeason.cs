using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>
/// The league's row among the design tables, made anew for every week: its dates, and a seed that gives it levels of its own.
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

    /// <summary>The version of the league's table. It is higher each week, so that every game asks for the new row.</summary>
    public static int Version(int shipped, long now) => shipped + Calendar.League.At(now).Number;

    public int Seed(Week week) => seeds.Of(week);

    /// <summary>A time in UTC, which JSON writes with a "Z" at the end. Without that the game takes it for the device's time.</summary>
    public static DateTime Time(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
}

using System.Globalization;
using Velmorra.Engine.Regional;

namespace Velmorra.Data;

/// <summary>The player's place in the running league.</summary>
public sealed class LeagueEventData(int league_id, int group_id, int seed, int level, int tiara, int rank, string? startTime, string? endTime)
{
    /// <summary>
    /// The time that a league without an end date always has left. Without the extra second, a
    /// countdown would begin with 29 days.
    /// </summary>
    static readonly TimeSpan withoutEnd = TimeSpan.FromDays(30) + TimeSpan.FromSeconds(1);

    public int league_id = league_id;
    public int group_id = group_id;
    public int seed = seed;
    public int tiara = tiara;
    public int level = level;
    public int rank = rank;
    public string? start_time_str = startTime;
    public string? end_time_str = endTime;

    DateTime? end;

    /// <summary>When the league ends, in US Pacific time. A league without an end date always has 30 days left.</summary>
    public DateTime EndTime => string.IsNullOrEmpty(end_time_str)
        ? SpecNeeds.Calendar.PacificNow + withoutEnd
        : end ??= TimeZoneInfo.ConvertTime(DateTime.Parse(end_time_str, CultureInfo.InvariantCulture), TimeZoneInfo.Local, PacificTime.Zone);

    public bool IsOver() => EndTime <= SpecNeeds.Calendar.PacificNow;
}

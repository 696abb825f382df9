using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.Server.Rankings;

/// <summary>A contest that is held every week, from a midnight on the Pacific clock until that clock shows the end.</summary>
sealed record Calendar(DateTime First, TimeSpan Length)
{
    static readonly TimeSpan week = TimeSpan.FromDays(7);

    /// <summary>From Monday to Sunday evening.</summary>
    public static Calendar TalentShow { get; } = new(new(1970, 1, 5), week - TalentShowEventData.Break);

    /// <summary>From Thursday to Thursday.</summary>
    public static Calendar League { get; } = new(new(1970, 1, 1), week);

    public Week At(long now) => Numbered((int)((TimeZoneInfo.ConvertTimeFromUtc(DateTimeOffset.FromUnixTimeSeconds(now).UtcDateTime, PacificTime.Zone) - First) / week));

    public Week Numbered(int number)
    {
        var day = First + number * week;
        return new(number, day, Seconds(day), Seconds(day + Length));
    }

    static long Seconds(DateTime pacific) => new DateTimeOffset(TimeZoneInfo.ConvertTimeToUtc(pacific, PacificTime.Zone)).ToUnixTimeSeconds();
}

/// <summary>One of a contest's weeks. Its number is one above the last one's, and begin and end are Unix seconds.</summary>
sealed record Week(int Number, DateTime FirstDay, long Begin, long End)
{
    /// <summary>Of its first day, so that a new year changes nothing.</summary>
    public (int Year, int Week) Name => (ISOWeek.GetYear(FirstDay), ISOWeek.GetWeekOfYear(FirstDay));

    public bool IsOver(long now) => now >= End;
}

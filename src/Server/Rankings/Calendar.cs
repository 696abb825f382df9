using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.Server.Rankings;

/// <summary>The times of a weekly contest. Each contest begins at midnight and lasts for the given time, both in Pacific time.</summary>
sealed record Calendar(DateTime First, TimeSpan Length)
{
    static readonly TimeSpan week = TimeSpan.FromDays(7);

    /// <summary>From Monday to Sunday evening.</summary>
    public static Calendar TalentShow { get; } = new(new(1970, 1, 5), week - TalentShowEventData.Break);

    /// <summary>From Thursday to Thursday.</summary>
    public static Calendar League { get; } = new(new(1970, 1, 1), week);

    public Week At(long now) =>
        Numbered((int)((TimeZoneInfo.ConvertTimeFromUtc(DateTimeOffset.FromUnixTimeSeconds(now).UtcDateTime, PacificTime.Zone) - First) / week));

    public Week Numbered(int number)
    {
        var day = First + number * week;
        return new(number, day, Seconds(day), Seconds(day + Length));
    }

    static long Seconds(DateTime pacific) => new DateTimeOffset(TimeZoneInfo.ConvertTimeToUtc(pacific, PacificTime.Zone)).ToUnixTimeSeconds();
}

/// <summary>One week of a contest. Weeks have consecutive numbers. Begin and end are in Unix seconds.</summary>
sealed record Week(int Number, DateTime FirstDay, long Begin, long End)
{
    /// <summary>
    /// The year and the week's number in it, as the game is told. They are those of the first day, so that a new year within the week
    /// changes nothing.
    /// </summary>
    public (int Year, int Week) Name => (ISOWeek.GetYear(FirstDay), ISOWeek.GetWeekOfYear(FirstDay));

    public bool IsOver(long now) => now >= End;
}

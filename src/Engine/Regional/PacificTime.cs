namespace Velmorra.Engine.Regional;

/// <summary>US Pacific wall-clock time, on which the game's calendar runs wherever the player lives.</summary>
public static class PacificTime
{
    static TimeZoneInfo? zone;

    static PacificTime() => GameLoop.OnReset(static () => Clock = TimeProvider.System);

    /// <summary>The device's clock, for the whole game.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static TimeZoneInfo Zone => zone ??=
        TimeZoneInfo.TryFindSystemTimeZoneById("America/Los_Angeles", out var found) ? found : BuiltIn();

    public static DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(Clock.GetUtcNow().UtcDateTime, Zone);

    /// <summary>The time that really passes between two times of this clock, also if summer time begins or ends between them.</summary>
    public static TimeSpan Between(DateTime from, DateTime to) => to - from - (Offset(to) - Offset(from));

    /// <summary>The time zone with its rule for summer time, for a system that lacks time zone data.</summary>
    public static TimeZoneInfo BuiltIn()
    {
        var spring = TimeZoneInfo.TransitionTime.CreateFloatingDateRule(At(2), month: 3, week: 2, DayOfWeek.Sunday);
        var autumn = TimeZoneInfo.TransitionTime.CreateFloatingDateRule(At(2), month: 11, week: 1, DayOfWeek.Sunday);
        var rule = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            new DateTime(1970, 1, 1), DateTime.MaxValue.Date, TimeSpan.FromHours(1), spring, autumn);
        return TimeZoneInfo.CreateCustomTimeZone("PST", TimeSpan.FromHours(-8), "PST", "PST", "PDT", [rule]);
    }

    static TimeSpan Offset(DateTime reading) => Zone.GetUtcOffset(DateTime.SpecifyKind(reading, DateTimeKind.Unspecified));

    static DateTime At(int hour) => new(1, 1, 1, hour, 0, 0);
}

namespace Velmorra.Tests.Journey;

/// <summary>The clock of a device, which may be wrong.</summary>
sealed class DeviceClock(TimeProvider truth) : TimeProvider
{
    /// <summary>How far the clock is ahead of the right time; negative if it is behind.</summary>
    public TimeSpan Error { get; set; }

    public override DateTimeOffset GetUtcNow() => truth.GetUtcNow() + Error;
    public override TimeZoneInfo LocalTimeZone => truth.LocalTimeZone;
}

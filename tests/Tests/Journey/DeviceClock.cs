namespace Velmorra.Tests.Journey;

/// <summary>Shows what somebody has set it to.</summary>
sealed class DeviceClock(TimeProvider truth) : TimeProvider
{
    /// <summary>How far it is ahead.</summary>
    public TimeSpan Error { get; set; }

    public override DateTimeOffset GetUtcNow() => truth.GetUtcNow() + Error;
    public override TimeZoneInfo LocalTimeZone => truth.LocalTimeZone;
}

using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.Tests.Data.User;

/// <summary>Time that stands still until the test moves it. It starts on 13 March 2024, 05:00 in California.</summary>
sealed class TestClock : TimeProvider, ISpecCalendar, IPlayerCalendar
{
    readonly List<Action> ticks = [];

    public DateTime Utc { get; set; } = new(2024, 3, 13, 12, 0, 0, DateTimeKind.Utc);
    public long Seconds => new DateTimeOffset(Utc).ToUnixTimeSeconds();

    public DateTime PacificNow => TimeZoneInfo.ConvertTimeFromUtc(Utc, PacificTime.Zone);
    public DateTime ServerNow => Utc + ServerAhead;

    /// <summary>How far the device's clock is behind the server's.</summary>
    public TimeSpan ServerAhead { get; set; }
    public double VersionLeagueSeconds { get; set; }
    public double LeagueSeconds { get; set; }

    /// <summary>The time zone in which the player lives.</summary>
    public TimeZoneInfo Home { get; set; } = TimeZoneInfo.Utc;
    public override TimeZoneInfo LocalTimeZone => Home;
    public override DateTimeOffset GetUtcNow() => new(Utc);

    public void AddTick(Action handler) => ticks.Add(handler);

    public void Pass(int seconds)
    {
        Utc = Utc.AddSeconds(seconds);
        ticks.ForEach(tick => tick());
    }
}

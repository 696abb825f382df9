using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>
/// The server's clock: the time that it told at the last login, plus the real time since. The device's own clock may be wrong.
/// </summary>
public static class ServerTime
{
    /// <summary>The server's time at the last login, and the game's real ticks at that moment. Null before a login.</summary>
    static (DateTime Date, long Ticks)? received;

    static ServerTime() => GameLoop.OnReset(static () => received = null);

    /// <summary>Sets the clock. The timestamp counts the seconds since 1970 in the local time of the given time zone, not in UTC.</summary>
    public static void SetServerTime(int serverTimestamp, string? serverTimeZone)
    {
        var shown = DateTime.UnixEpoch.AddSeconds(serverTimestamp);
        var date = TimeZoneInfo.TryFindSystemTimeZoneById(string.IsNullOrWhiteSpace(serverTimeZone) ? "UTC" : serverTimeZone, out var zone)
            ? TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(shown, DateTimeKind.Unspecified), zone)
            : shown;
        received = (date, Time.RealTicks);
    }

    /// <summary>The server's time in UTC. Before a login, the device's.</summary>
    public static DateTime GetServerTime() => received is var (date, since)
        ? date + TimeSpan.FromSeconds((Time.RealTicks - since) / (double)Ticks.PerSecond)
        : PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    public static bool IsValidServerTime() => received != null;

    // Nothing in the game calls this yet.

    /// <summary>True if a login has told the server's time. Otherwise the time is the device's.</summary>
    public static bool TryGetServerTime(out DateTime time)
    {
        time = GetServerTime();
        return IsValidServerTime();
    }
}

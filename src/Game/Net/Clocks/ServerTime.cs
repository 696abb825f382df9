using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>The server's clock: what the last login told, and the real time since. The device's own may be wrong or turned.</summary>
public static class ServerTime
{
    /// <summary>What the server's clock showed, and the game's real ticks at that moment.</summary>
    static (DateTime Date, long Ticks)? received;

    static ServerTime() => GameLoop.OnReset(static () => received = null);

    /// <summary>The zone is the one whose clocks show the stamp.</summary>
    public static void SetServerTime(int serverTimestamp, string? serverTimeZone)
    {
        var shown = DateTime.UnixEpoch.AddSeconds(serverTimestamp);
        var date = TimeZoneInfo.TryFindSystemTimeZoneById(string.IsNullOrWhiteSpace(serverTimeZone) ? "UTC" : serverTimeZone, out var zone)
            ? TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(shown, DateTimeKind.Unspecified), zone)
            : shown;
        received = (date, Time.RealTicks);
    }

    /// <summary>UTC. Before a login, the device's.</summary>
    public static DateTime GetServerTime() => received is var (date, since)
        ? date + TimeSpan.FromSeconds((Time.RealTicks - since) / (double)Ticks.PerSecond)
        : PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    public static bool IsValidServerTime() => received != null;

    // Nothing in the game calls this yet.

    /// <summary>True only if a login has told the time.</summary>
    public static bool TryGetServerTime(out DateTime time)
    {
        time = GetServerTime();
        return IsValidServerTime();
    }
}

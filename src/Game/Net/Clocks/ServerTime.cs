using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>The server's clock: what the last login told, and the real time since. The device's own may be wrong or turned.</summary>
public static class ServerTime
{
    static DateTime? serverDate;
    static long receivedTime;

    static ServerTime() => GameLoop.OnReset(static () => serverDate = null);

    /// <summary>The zone is the one whose clocks show the stamp.</summary>
    public static void SetServerTime(int serverTimestamp, string? serverTimeZone)
    {
        var shown = DateTime.UnixEpoch.AddSeconds(serverTimestamp);
        serverDate = TimeZoneInfo.TryFindSystemTimeZoneById(string.IsNullOrWhiteSpace(serverTimeZone) ? "UTC" : serverTimeZone, out var zone)
            ? TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(shown, DateTimeKind.Unspecified), zone)
            : shown;
        receivedTime = Time.RealTicks;
    }

    /// <summary>UTC. Before a login, the device's.</summary>
    public static DateTime GetServerTime() => serverDate is { } date
        ? date + TimeSpan.FromSeconds((Time.RealTicks - receivedTime) / (double)Ticks.PerSecond)
        : PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    public static bool TryGetServerTime(out DateTime time)
    {
        time = GetServerTime();
        return IsValidServerTime();
    }

    public static bool IsValidServerTime() => serverDate != null;
}

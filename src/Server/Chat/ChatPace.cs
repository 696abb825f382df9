using System.Collections.Concurrent;
using System.Diagnostics;

namespace Velmorra.Server.Chat;

/// <summary>Nobody has to wait for a player who says more than people write. That player does, however many lines are open.</summary>
sealed class ChatPace(TimeSpan pause)
{
    /// <summary>What may come at once, as when the game looks into the past.</summary>
    const int AtOnce = 15;

    /// <summary>When each would be done with everything at that pace.</summary>
    readonly ConcurrentDictionary<int, TimeSpan> done = [];

    public Task Wait(int player, CancellationToken end)
    {
        var now = Stopwatch.GetElapsedTime(0);
        var free = done.AddOrUpdate(player, now + pause, (_, before) => (before > now ? before : now) + pause);
        return free - now - AtOnce * pause is { Ticks: > 0 } wait ? Task.Delay(wait, end) : Task.CompletedTask;
    }
}

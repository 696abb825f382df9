using System.Collections.Concurrent;
using System.Diagnostics;

namespace Velmorra.Server.Chat;

/// <summary>
/// Slows down players who send messages faster than people write, so that nobody else has to wait. All connections of a player count
/// together.
/// </summary>
sealed class ChatPace(TimeSpan pause)
{
    /// <summary>
    /// How many frames a player can send at once without waiting. Loading older messages takes several frames, for example.
    /// </summary>
    const int AtOnce = 15;

    /// <summary>
    /// For each player, the time when all their frames would be sent at the allowed pace. If this time is too far ahead, the player has to
    /// wait.
    /// </summary>
    readonly ConcurrentDictionary<int, TimeSpan> done = [];

    public Task Wait(int player, CancellationToken end)
    {
        var now = Stopwatch.GetElapsedTime(0);
        var free = done.AddOrUpdate(player, now + pause, (_, before) => (before > now ? before : now) + pause);
        return free - now - AtOnce * pause is { Ticks: > 0 } wait ? Task.Delay(wait, end) : Task.CompletedTask;
    }
}

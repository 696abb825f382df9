using System.Collections.Concurrent;
using System.Diagnostics;

namespace Velmorra.Server.Chat;

/// <summary>
/// Slows down players who send more than people write, so that nobody else has to wait for them. All
/// connections of a player count together.
/// </summary>
sealed class ChatPace(TimeSpan pause)
{
    /// <summary>How many frames a player can send at once without waiting, as when the game loads older messages.</summary>
    const int AtOnce = 15;

    /// <summary>
    /// For each player, when the last frame would be done if frames followed each other one pause apart. If that lies too far
    /// ahead, the player has to wait.
    /// </summary>
    readonly ConcurrentDictionary<int, TimeSpan> done = [];

    public Task Wait(int player, CancellationToken end)
    {
        var now = Stopwatch.GetElapsedTime(0);
        var free = done.AddOrUpdate(player, now + pause, (_, before) => (before > now ? before : now) + pause);
        return free - now - AtOnce * pause is { Ticks: > 0 } wait ? Task.Delay(wait, end) : Task.CompletedTask;
    }
}

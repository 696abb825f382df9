using System.Threading.RateLimiting;

namespace Velmorra.Server.Requests;

/// <summary>
/// Answers only a few requests of each player at once, while the player's other requests wait. So a player who sends many requests doesn't
/// hold up anybody else, and no request is refused.
/// </summary>
sealed class Turns(int atOnce = 2) : IDisposable
{
    /// <summary>
    /// Counts the requests of each player that are being answered. Players are identified by a hash, because a device's id can be a very
    /// long text that would stay in memory.
    /// </summary>
    readonly PartitionedRateLimiter<int> players = PartitionedRateLimiter.Create<int, int>(who => RateLimitPartition.GetConcurrencyLimiter(who,
        _ => new() { PermitLimit = atOnce, QueueLimit = int.MaxValue, QueueProcessingOrder = QueueProcessingOrder.OldestFirst }));

    /// <param name="who">The uid or token of a player, or the id of a device that logs in.</param>
    /// <param name="end">Cancelled if the caller stops waiting.</param>
    /// <returns>The turn. Dispose of it after the answer.</returns>
    public async Task<IDisposable> Take(object who, CancellationToken end) => await players.AcquireAsync(who.GetHashCode(), 1, end);

    public void Dispose() => players.Dispose();
}

using System.Threading.RateLimiting;

namespace Velmorra.Server.Requests;

/// <summary>
/// Lets only a few requests of each player be answered at once, while the player's others wait. So nobody else has to wait
/// for a player who asks without end, and no request is refused.
/// </summary>
sealed class Turns(int atOnce = 2) : IDisposable
{
    /// <summary>
    /// How many requests of each player are being answered. Players are told apart by a hash: a device may send a text of any
    /// length as its id, and that text would stay in memory for a while.
    /// </summary>
    readonly PartitionedRateLimiter<int> players = PartitionedRateLimiter.Create<int, int>(who => RateLimitPartition.GetConcurrencyLimiter(who,
        _ => new() { PermitLimit = atOnce, QueueLimit = int.MaxValue, QueueProcessingOrder = QueueProcessingOrder.OldestFirst }));

    /// <param name="who">The uid or token of a player, or the id of a device that logs in.</param>
    /// <param name="end">Cancelled if the caller stops waiting.</param>
    /// <returns>The turn, to be disposed of when the answer is there.</returns>
    public async Task<IDisposable> Take(object who, CancellationToken end) => await players.AcquireAsync(who.GetHashCode(), 1, end);

    public void Dispose() => players.Dispose();
}

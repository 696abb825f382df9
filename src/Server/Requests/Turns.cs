using System.Threading.RateLimiting;

namespace Velmorra.Server.Requests;

/// <summary>Nobody has to wait for a player who asks without end: a few requests of each are answered at once, and the others wait their turn. None is refused.</summary>
sealed class Turns(int atOnce = 2) : IDisposable
{
    /// <summary>By a number for each: a device may claim any name, and who has asked is remembered for a while.</summary>
    readonly PartitionedRateLimiter<int> players = PartitionedRateLimiter.Create<int, int>(who => RateLimitPartition.GetConcurrencyLimiter(who,
        _ => new() { PermitLimit = atOnce, QueueLimit = int.MaxValue, QueueProcessingOrder = QueueProcessingOrder.OldestFirst }));

    /// <param name="who">A player, or the device of one who logs in.</param>
    /// <param name="end">Whoever has stopped waiting has no turn.</param>
    /// <returns>To be disposed of when the answer is there.</returns>
    public async Task<IDisposable> Take(object who, CancellationToken end) => await players.AcquireAsync(who.GetHashCode(), 1, end);

    public void Dispose() => players.Dispose();
}

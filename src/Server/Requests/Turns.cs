using System.Threading.RateLimiting;

namespace Velmorra.Server.Requests;

/// <summary>Nobody has to wait for a player who asks without end: a few requests of each are answered at once, and the others wait their turn. None is refused.</summary>
sealed class Turns : IDisposable
{
    const int AtOnce = 2;

    static readonly ConcurrencyLimiterOptions patient = new() { PermitLimit = AtOnce, QueueLimit = int.MaxValue, QueueProcessingOrder = QueueProcessingOrder.OldestFirst };

    /// <summary>By a number for each: a device may claim any name, and who has asked is remembered for a while.</summary>
    readonly PartitionedRateLimiter<int> players = PartitionedRateLimiter.Create<int, int>(static who => RateLimitPartition.GetConcurrencyLimiter(who, static _ => patient));

    /// <param name="who">A player, or the device of one who logs in.</param>
    /// <param name="end">Whoever has stopped waiting has no turn.</param>
    /// <returns>To be disposed of when the answer is there.</returns>
    public async Task<IDisposable> Take(object who, CancellationToken end) => await players.AcquireAsync(who.GetHashCode(), 1, end);

    public void Dispose() => players.Dispose();
}

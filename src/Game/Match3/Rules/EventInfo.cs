namespace Module_3Match;

/// <summary>What a board event tells its listeners.</summary>
public sealed class EventInfo(
    Block? block = null, SlotObject? slot = null, bool isSuccess = true,
    Match.Result? match = null, SwapInfo? swapInfo = null, int param = 0)
{
    public readonly Block? block = block;
    public readonly SlotObject? slot = slot;
    /// <summary>
    /// For a swap or tap: whether it counts as a move. For a new block or a match: whether the player's own move made it.
    /// </summary>
    public readonly bool isSuccess = isSuccess;
    public readonly Match.Result? match = match;
    public readonly SwapInfo? swapInfo = swapInfo;
    public readonly int param = param;
}

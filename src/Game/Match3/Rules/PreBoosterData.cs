namespace Module_3Match;

/// <summary>Special pieces that the player brings into a level.</summary>
public sealed class PreBoosterData(Block block, int count)
{
    public Block block { get; } = block;
    public int count { get; } = count;

    /// <summary>
    /// Takes the piece from the player's stock, unless it is free now. False if the stock has none left. Null for a piece that
    /// isn't from the stock.
    /// </summary>
    public Func<bool>? Take { get; init; }
}

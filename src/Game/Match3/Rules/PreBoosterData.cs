namespace Module_3Match;

/// <summary>Special pieces that the player brings into a level.</summary>
public sealed class PreBoosterData(Block block, int count)
{
    public Block block { get; } = block;
    public int count { get; } = count;

    /// <summary>Takes the piece from the player's stock; false if it isn't there any more. Null for a gift.</summary>
    public Func<bool>? Take { get; init; }
}

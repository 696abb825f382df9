namespace Module_3Match;

/// <summary>Special pieces that the player brings into a level.</summary>
public sealed class PreBoosterData(Block block, int count)
{
    public Block block { get; } = block;
    public int count { get; } = count;

    /// <summary>Takes it from whoever brings it, once the level has begun.</summary>
    public Action? Pay { get; init; }
}

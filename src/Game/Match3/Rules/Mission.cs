namespace Module_3Match;

/// <summary>A goal of the level: a block of the kind to collect, and how many are left.</summary>
public sealed class Mission(Block block, int count)
{
    public readonly Block block = block;
    public int count = count;

    /// <summary>How many the goal asked for at the start of the level.</summary>
    public int Asked { get; } = count;

    /// <summary>
    /// The block whose picture stands for the goal: the one that the level names, or the toughest of its kind in the level.
    /// </summary>
    public Block Example { get; init; } = block;
}

/// <summary>How many blocks of a goal's kind are on the board, and how much work they are together.</summary>
public sealed class MissionCostInfo
{
    public int blockCount, missionCost;
}

namespace Module_3Match;

/// <summary>A goal of the level: a block of the kind to collect, and how many are left.</summary>
public sealed class Mission(Block block, int count)
{
    public readonly Block block = block;
    public int count = count;

    /// <summary>How many the level began with.</summary>
    public int Asked { get; } = count;

    /// <summary>What the goal looks like: the one that the level names, or the toughest of its kind there.</summary>
    public Block Example { get; init; } = block;
}

/// <summary>How many blocks of a mission's kind the board holds, and what they cost together.</summary>
public sealed class MissionCostInfo
{
    public int blockCount, missionCost;
}

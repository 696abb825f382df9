namespace Module_3Match;

/// <summary>Draws paint, slime or glass in neighbouring cells as one surface, without edges between them.</summary>
static class Joining
{
    /// <summary>Joins a new block with its neighbours of the same kind.</summary>
    public static void Join(this Block block)
    {
        if (PatchOf(block) is { } patch) patch.Joined = Direction.None;
        Change(block, isThere: true);
    }

    /// <summary>Separates a block that is leaving from its neighbours, which get their edges back.</summary>
    public static void Part(this Block block) => Change(block, isThere: false);

    static void Change(Block block, bool isThere)
    {
        if (PatchOf(block) is not { } patch || block.obj!.slot is not { } cell) return;
        foreach (var way in Directions.All)
        {
            if (cell.connectedSlots[way]?.Blocks[block.Layer]?.info is not { } beside
                || !beside.IsEqualBlock(block) || PatchOf(beside) is not { } other) continue;
            var back = Directions.GetOpposition(way);
            patch.Joined = isThere ? patch.Joined | way : patch.Joined & ~way;
            other.Joined = isThere ? other.Joined | back : other.Joined & ~back;
        }
    }

    static JoinedPatch? PatchOf(Block block) => block.obj?.resourceObject?.Entity?["Patch"] as JoinedPatch;
}

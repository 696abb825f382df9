namespace Module_3Match;

/// <summary>Names a block kind with its parameter, as "N:R". Levels, generators and goals all name blocks this way.</summary>
public readonly struct BlockKey(string? id = "", string? parameter = "") : IEquatable<BlockKey>
{
    public readonly string? id = id;
    public readonly string? parameter = parameter;

    public BlockKey(Block block) : this(block.BlockID, block.Parameter) { }

    /// <summary>Reads "id:parameter". Without a colon the parameter is empty. Anything after a second colon is ignored.</summary>
    public static BlockKey Parse(string eventParam)
    {
        var parts = eventParam.Split(':');
        return new(parts[0], parts.Length > 1 ? parts[1] : "");
    }

    public bool IsEmpty => string.IsNullOrEmpty(id);

    /// <summary>A new block of the kind, not placed on a board. Null for an unknown id.</summary>
    public Block? GetNewBlock()
    {
        if (id == null || !BlockDataFactory.TryCreateBlock(id, out var block)) return null;
        block.Initialize(null, parameter ?? "");
        return block;
    }

    public bool Equals(BlockKey other) => id == other.id && parameter == other.parameter;
    public override bool Equals(object? other) => other is BlockKey key && Equals(key);
    public override int GetHashCode() => (id?.GetHashCode() ?? 0) + (parameter?.GetHashCode() ?? 0);
    public static bool operator ==(BlockKey a, BlockKey b) => a.Equals(b);
    public static bool operator !=(BlockKey a, BlockKey b) => !a.Equals(b);

    public override string ToString() => $"{id}:{parameter}";
    public static string ToString(Block block) => $"{block.BlockID}:{block.Parameter}";
}

public sealed class BlockKeyComparer : IEqualityComparer<BlockKey>
{
    public bool Equals(BlockKey a, BlockKey b) => a == b;
    public int GetHashCode(BlockKey key) => key.GetHashCode();
}

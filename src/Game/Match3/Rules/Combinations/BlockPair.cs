namespace Module_3Match;

/// <summary>Two kinds of block, in either order: the key under which their combination is found.</summary>
public sealed class BlockPair(BlockKey a, BlockKey b)
{
    public readonly BlockKey a = a, b = b;

    public override bool Equals(object? other) =>
        other is BlockPair pair && (a == pair.a && b == pair.b || a == pair.b && b == pair.a);

    public override int GetHashCode() => unchecked(a.GetHashCode() + b.GetHashCode());
}

using System.Numerics;

namespace Module_3Match;

/// <summary>The path of a collected icon: dipping below its ends, or straight.</summary>
public enum CollectType { Bezier, Straight }

/// <summary>One block that was collected, as it was at that moment.</summary>
public sealed class CollectInfo(BlockObject block, CollectType type = CollectType.Bezier, Vector3 endPivot = default)
{
    public readonly BlockKey blockKey = new(block.info!);
    public readonly BlockObject block = block;

    /// <summary>
    /// The collected block itself, stored here because its scene object may carry another block by the time this is read.
    /// </summary>
    public readonly Block logic = block.info!;
    public readonly Vector3 startPos = block.Object.WorldPosition;
    public readonly Vector3 EndPivot = endPivot;
    public readonly CollectType type = type;

    /// <summary>Seconds until the icon flies off.</summary>
    public float delay;
}

/// <summary>A block that fills up with collected blocks. If several collect the same kind, only the first one receives them.</summary>
public sealed record Collector(int priority, Action<CollectInfo> ev);

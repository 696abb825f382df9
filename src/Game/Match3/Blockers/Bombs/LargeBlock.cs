using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A block of two by two cells. It can't be swapped, and only falls if its kind says so.</summary>
public abstract class LargeBlock : HitPointBlock
{
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
}

using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A thing of two by two cells that stays where it stands.</summary>
public abstract class LargeBlock : HitPointBlock
{
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
}

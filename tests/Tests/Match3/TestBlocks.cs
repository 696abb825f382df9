using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Tests.Match3;

/// <summary>A crate two cells wide that falls.</summary>
sealed class WideCrate : Block
{
    public override string BlockID => "Crate";
    public override Layer Layer => Layer.Block;
    public override Block Clone() => new WideCrate();
    public override IReadOnlyList<Int2> InitialShape => [(0, 0), (1, 0)];
}

/// <summary>A cover under which nothing can be placed.</summary>
sealed class Lid : Block
{
    public override string BlockID => "Lid";
    public override Layer Layer => Layer.Overlay;
    public override Block Clone() => new Lid();
    public override bool IsUnCrushable => true;
    public override bool IsDropable => false;
    public override bool IsSearchable => false;
}

/// <summary>A brick that lies on grass.</summary>
sealed class Brick : Block
{
    public override string BlockID => "O36";
    public override Layer Layer => Layer.Block;
    public override Block Clone() => new Brick();
}

using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>A block as it looks in the game. It has a copy of what was picked: later changes of the palette don't reach it.</summary>
public sealed class MaptoolBlock : MaptoolMark
{
    ResourceObject? resourceObj;

    public Block BlockInfo { get; private set; } = null!;

    /// <summary>The cell in which it is anchored.</summary>
    public Int2 Pos { get; private set; }

    public void InitBlock(Int2 pos, Block block, ObjectContainer container)
    {
        // As the level will say it: a number that the kind doesn't know is another one there.
        (Pos, BlockInfo) = (pos, new BlockKey(block).GetNewBlock() ?? block.Clone());
        if (container.blocks.GetValue(block.GetType()) is not { } template) return;
        var picture = template.Create();
        // There is no game board here behind whose edge a block could hide.
        foreach (var part in picture.GetAll<Visual>(inactiveToo: true))
            if (part.Mask == MaskUse.Inside) part.Mask = MaskUse.None;
        Children.Add(picture);
        resourceObj = picture.Get<ResourceObject>();
        Components.Add(new Shaping(this));
    }

    public void ChangePos(Int2 pos) => Pos = pos;

    /// <summary>Each time the whole picture is there: some parts show their colour by playing it.</summary>
    sealed class Shaping(MaptoolBlock block) : Component
    {
        protected override void OnEnable() => block.BlockInfo.SetShape(block.resourceObj!, block.Pos);
    }
}

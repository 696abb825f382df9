using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>A block on the editor's board, as it looks in the game. It is a copy: later changes in the palette don't reach it.</summary>
public sealed class MaptoolBlock : MaptoolMark
{
    ResourceObject? resourceObj;

    public Block BlockInfo { get; private set; } = null!;

    /// <summary>The cell in which the block is anchored.</summary>
    public Int2 Pos { get; private set; }

    public void InitBlock(Int2 pos, Block block, ObjectContainer container)
    {
        // Makes the block from its text, as loading a level does. That corrects numbers which this kind of block doesn't allow.
        (Pos, BlockInfo) = (pos, new BlockKey(block).GetNewBlock() ?? block.Clone());
        if (container.blocks.GetValue(block.GetType()) is not { } template) return;
        var picture = template.Create();
        // Shows all parts whole. The game cuts some off at the board's edge, but this board has no such edge.
        foreach (var part in picture.GetAll<Visual>(inactiveToo: true))
            if (part.Mask == MaskUse.Inside) part.Mask = MaskUse.None;
        Children.Add(picture);
        resourceObj = picture.Get<ResourceObject>();
        Components.Add(new Shaping(this));
    }

    public void ChangePos(Int2 pos) => Pos = pos;

    /// <summary>
    /// Sets the block's colour and shape each time it appears. Some blocks show them by an animation, which forgets them while
    /// it is hidden.
    /// </summary>
    sealed class Shaping(MaptoolBlock block) : Component
    {
        protected override void OnEnable() => block.BlockInfo.SetShape(block.resourceObj!, block.Pos);
    }
}

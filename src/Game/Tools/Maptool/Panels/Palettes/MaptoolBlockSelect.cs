using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>One kind in a palette. A pick is known by the very entry, not by its kind.</summary>
public sealed class MaptoolBlockSelect : Button
{
    readonly ObjectContainer container;
    readonly MaptoolIcon imageBlock;
    readonly Image imageSelect = new("Maptool_Picked") { Anchors = Anchors.Fill, Active = false };

    public MaptoolBlockSelect(Block info, ObjectContainer container, Action<Block> onClick, float side) : base(null, side, side)
    {
        (BlockInfo, this.container) = (info, container);
        Children.Add(imageBlock = new(side - 12));
        Children.Add(imageSelect);
        Clicked = () => onClick(info);
        Refresh();
    }

    public Block BlockInfo { get; }

    public void Refresh() => imageBlock.ShowBlock(BlockInfo, container);
    public void SetSelect(Block? selectedBlock) => imageSelect.Active = selectedBlock == BlockInfo;
}

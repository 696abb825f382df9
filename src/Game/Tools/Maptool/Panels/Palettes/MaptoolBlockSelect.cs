using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// A button for one kind of block in a palette. It shows as selected only if the picked block is the button's own object, not
/// just an equal one.
/// </summary>
public sealed class MaptoolBlockSelect : Button
{
    static readonly TextStyle small = Look.Count with { Size = 23, StrokeWidth = 5, Align = TextAlign.Right };

    readonly ObjectContainer container;
    readonly MaptoolIcon imageBlock;

    /// <summary>The block's size in cells, like "2×3", if it covers more than one.</summary>
    readonly Label textSize = new(small) { Width = 60, Height = 28, Anchors = Anchors.BottomRight, X = -37, Y = 18 };
    readonly Image imageSelect = new("Maptool_Picked") { Anchors = Anchors.Fill, Active = false };

    public MaptoolBlockSelect(Block info, ObjectContainer container, Action<Block> onClick, float side, bool showsSize) : base(null, side, side)
    {
        (BlockInfo, this.container) = (info, container);
        Children.Add(imageBlock = new(side - 10));
        Children.Add(imageSelect);
        if (showsSize) Children.Add(textSize);
        Clicked = () => onClick(info);
        Refresh();
    }

    public Block BlockInfo { get; }

    public void Refresh()
    {
        imageBlock.ShowBlock(BlockInfo, container);
        var shape = BlockInfo.InitialShape;
        int across = shape.Max(cell => cell.X) - shape.Min(cell => cell.X) + 1, up = shape.Max(cell => cell.Y) - shape.Min(cell => cell.Y) + 1;
        textSize.Text = shape.Count == 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"{across}×{up}");
    }

    public void SetSelect(Block? selectedBlock) => imageSelect.Active = selectedBlock == BlockInfo;
}

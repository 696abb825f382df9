using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A palette of blocks, layer by layer, with the name and the properties of the one that is picked.</summary>
public sealed class MaptoolBlockSelectPanel : Rect
{
    static readonly int colorCount = Enum.GetValues<BlockColor>().Length;

    readonly List<MaptoolBlockSelectGroup> blockGroups = [];
    readonly float side;
    readonly bool showsSizes;
    readonly Rect groupParent;
    readonly Label textName;
    readonly MaptoolPropertyPanel propertyPanel;

    /// <param name="side">The width and height of a block's button.</param>
    /// <param name="propertyRows">How many rows of properties there is room for.</param>
    /// <param name="showsSizes">Whether large blocks show how many cells they cover.</param>
    public MaptoolBlockSelectPanel(float width, float side, int propertyRows, bool showsSizes = false) : base(width, 0)
    {
        (this.side, this.showsSizes) = (side, showsSizes);
        Components.Add(new VerticalLayout { Spacing = 8, FitsHeight = true });
        Components.Add(new ColorKeys(this));
        Children.Add(groupParent = new(width, 0) { Components = { new VerticalLayout { FitsHeight = true } } });
        Children.Add(textName = new(MaptoolLook.Heading, "Pick a block") { Width = width, Height = 36 });
        Children.Add(propertyPanel = new(width, propertyRows));
    }

    /// <summary>The picked block: the palette's own object, of which the board gets copies.</summary>
    public Block? SelectedBlockInfo { get; private set; }

    public void InitBlocks(List<Block> blocks, ObjectContainer container)
    {
        float used = Width;
        foreach (var layer in blocks.Where(block => container.GetVisual(block) is not { isCompleteResource: false }).GroupBy(block => block.Layer).Reverse())
        {
            var group = new MaptoolBlockSelectGroup([.. layer], layer.Key.ToString().ToUpperInvariant(), container, OnSelect, Width, side, showsSizes);
            blockGroups.Add(group);
            // Small groups share a line.
            if (used + group.Width > Width)
            {
                groupParent.Children.Add(new Rect(Width, 0) { Components = { new HorizontalLayout { FitsHeight = true, Across = 0 } } });
                used = 0;
            }
            groupParent.Children[^1].Children.Add(group);
            used += group.Width;
        }
    }

    public void OnSelect(Block blockInfo)
    {
        SelectedBlockInfo = blockInfo;
        foreach (var group in blockGroups) group.SetSelect(blockInfo);
        propertyPanel.InitData(blockInfo, OnPropertyChanged);
        ShowName(blockInfo);
    }

    public void RefreshAllBlock()
    {
        foreach (var group in blockGroups) group.Refresh();
    }

    void OnPropertyChanged()
    {
        RefreshAllBlock();
        ShowName(SelectedBlockInfo!);
    }

    void ShowName(Block block) => textName.Text = $"{BlockWords.NameOf(block)}   {BlockKey.ToString(block)}";

    /// <summary>While a plain piece is picked, the digits choose its colour.</summary>
    sealed class ColorKeys(MaptoolBlockSelectPanel panel) : Component, IUpdate
    {
        public void Update()
        {
            if (panel.SelectedBlockInfo is not Block_Normal piece) return;
            for (int i = 0; i < colorCount; i++)
            {
                if (!Keys.WentDown((Key)((int)Key.D1 + i))) continue;
                piece.color = (BlockColor)i;
                panel.OnSelect(piece);
                panel.RefreshAllBlock();
            }
        }
    }
}

/*
 * Builds a button for each block in a grid under a title, and passes refreshes and the selection
 * on to all of them.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The buttons for the blocks of one layer, below the layer's name.</summary>
public sealed class MaptoolBlockSelectGroup : Rect
{
    const float TitleHeight = 30, Gap = 2, LeastWidth = 130;

    readonly List<MaptoolBlockSelect> buttons;

    /// <summary>
    /// The width aims at one row, between LeastWidth and room: three buttons of side 67 ask for 3 *
    /// 69 = 207, while one gets 130. A room below 130 makes Math.Clamp throw.
    /// </summary>
    public MaptoolBlockSelectGroup(List<Block> blocks, string groupName, ObjectContainer container, Action<Block> onSelect,
        float room, float side, bool showsSizes)
        : base(Math.Clamp(blocks.Count * (side + Gap), LeastWidth, room), 0)
    {
        buttons = [.. blocks.Select(block => new MaptoolBlockSelect(block, container, onSelect, side, showsSizes))];
        Components.Add(new VerticalLayout { FitsHeight = true });
        Children.Add(new Label(MaptoolLook.Note, groupName) { Width = Width, Height = TitleHeight });
        Children.Add(new Rect(Width, 0) { Components = { new GridLayout(side, side) { Spacing = Gap, FitsHeight = true } }, Children = { buttons } });
    }

    public void Refresh() => buttons.ForEach(button => button.Refresh());
    public void SetSelect(Block? selectedBlock) => buttons.ForEach(button => button.SetSelect(selectedBlock));
}

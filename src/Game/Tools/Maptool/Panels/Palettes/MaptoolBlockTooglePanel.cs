/*
 * Keeps one count input per block and turns those above zero into the boosters of a test play.
 * InitBlock fills the panel; until then there are no inputs and GetSelectBlocks returns an empty
 * list. The manager reads the counts at each start of a test play, so a later change waits for the
 * next one.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The special pieces with which a test play begins.</summary>
public sealed class MaptoolBlockTooglePanel : Rect
{
    const float Gap = 10;

    readonly Rect rows;
    BlockCountInput[] toggles = [];

    public MaptoolBlockTooglePanel(float width) : base(width, 0)
    {
        Components.Add(new VerticalLayout { Spacing = 6, FitsHeight = true });
        Children.Add(new Label(MaptoolLook.Text, "A test play begins with") { Width = width, Height = 36 });
        Children.Add(rows = new(width, 0) { Components = { new GridLayout((width - Gap) / 2, 56) { Spacing = Gap, Columns = 2, FitsHeight = true } } });
    }

    public void InitBlock(List<Block> blocks, ObjectContainer objectContainer)
    {
        // Half of what the gap leaves, to match the grid's cells: at a width of 700, (700 - 10) /
        // 2 = 345.
        toggles = [.. blocks.Select(_ => new BlockCountInput((Width - Gap) / 2))];
        for (int i = 0; i < toggles.Length; i++) toggles[i].InitBlock(blocks[i], objectContainer);
        rows.Children.Add(toggles);
    }

    public List<PreBoosterData> GetSelectBlocks() =>
        [.. toggles.Where(row => row.preboosterCount > 0).Select(row => new PreBoosterData(row.block, row.preboosterCount))];
}

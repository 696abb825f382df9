using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The special pieces with which a test play begins.</summary>
public sealed class MaptoolBlockTooglePanel : Rect
{
    BlockCountInput[] toggles = [];

    public MaptoolBlockTooglePanel(float width) : base(width, 0) =>
        Components.Add(new GridLayout(236, 56) { Spacing = 8, Columns = 2, FitsHeight = true });

    public void InitBlock(List<Block> blocks, ObjectContainer objectContainer)
    {
        toggles = [.. blocks.Select(_ => new BlockCountInput())];
        for (int i = 0; i < toggles.Length; i++) toggles[i].InitBlock(blocks[i], objectContainer);
        Children.Add(toggles);
    }

    public List<PreBoosterData> GetSelectBlocks() =>
        [.. toggles.Where(row => row.preboosterCount > 0).Select(row => new PreBoosterData(row.block, row.preboosterCount))];
}

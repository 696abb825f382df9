/*
 * Draws one cell of the editor's board as a sprite beneath the blocks; InitSlot must run before
 * SlotInfo is read, which is null until then.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A cell of the editor's board.</summary>
public sealed class MaptoolSlot : MaptoolMark
{
    const int BelowBlocks = -1000;

    readonly Image imageSlot = new() { Anchors = Velmorra.Engine.UI.Anchors.Fill, SortingOrder = BelowBlocks };

    public MaptoolSlot() => Children.Add(imageSlot);

    public Slot SlotInfo { get; private set; } = null!;

    public void InitSlot(Slot slotInfo, ObjectContainer objectContainer)
    {
        SlotInfo = slotInfo;
        imageSlot.Sprite = objectContainer.GetVisual(slotInfo)?.commonIcon;
    }
}

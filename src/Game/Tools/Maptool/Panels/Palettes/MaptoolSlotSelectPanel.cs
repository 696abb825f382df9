/*
 * Holds a row for each kind of cell and remembers which kind is picked. A click on a row comes
 * back to OnSelect, which stores the kind and passes it to the rows, so that the mark moves.
 * SelectedSlotInfo is null until the first pick.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The palette of cells.</summary>
public sealed class MaptoolSlotSelectPanel : Rect
{
    readonly List<MaptoolSlotSelect> slots = [];

    public MaptoolSlotSelectPanel(float width) : base(width, 0) => Components.Add(new VerticalLayout { Spacing = 6, FitsHeight = true });

    public Slot? SelectedSlotInfo { get; private set; }

    public void InitSlots(List<Slot> slotInfos, ObjectContainer container)
    {
        slots.AddRange(slotInfos.Select(info => new MaptoolSlotSelect(info, container, OnSelect, Width)));
        Children.Add(slots);
    }

    public void OnSelect(Slot slotInfo)
    {
        SelectedSlotInfo = slotInfo;
        foreach (var slot in slots) slot.SetSelect(slotInfo);
    }

    // Nothing in the game calls this yet.
    public void RefreshAllBlock()
    {
        foreach (var slot in slots) slot.Refresh();
    }
}

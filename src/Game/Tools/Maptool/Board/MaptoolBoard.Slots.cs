using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Which cells the board has, and of what kind they are.</summary>
public sealed partial class MaptoolBoard
{
    Dictionary<Int2, MaptoolSlot> slots = [];

    public void CreateSlot(int x, int y, Slot? kind)
    {
        if (kind == null || !IsInside(x, y) || slots.ContainsKey((x, y))) return;
        var slot = new MaptoolSlot();
        slot.InitSlot(kind, objectContainer);
        slots.Add((x, y), Lay(slot, x, y));
    }

    public void DeleteSlot(int x, int y)
    {
        if (!slots.TryGetValue((x, y), out var slot)) return;
        DeleteAllBlockInPos(x, y);
        DeleteDrop(x, y);
        DeleteTutorial(x, y);
        slots.Remove((x, y));
        slot.Destroy();
    }

    /// <summary>
    /// Removes all cells with everything on them. Also clears the dictionaries: otherwise they would list new entries in a
    /// different order.
    /// </summary>
    public void ClearSlot()
    {
        foreach (var (x, y) in slots.Keys.ToArray()) DeleteSlot(x, y);
        slots.Clear();
        blocks.Clear();
        dropPoints.Clear();
    }

    public bool HasSlot(int x, int y) => slots.ContainsKey((x, y));

    /// <summary>
    /// Whether this place holds a cell of another kind, which has to be removed before a cell of the given kind can be put
    /// there.
    /// </summary>
    public bool IsOtherSlot(int x, int y, Slot? kind) => kind != null && slots.TryGetValue((x, y), out var there) && there.SlotInfo.SlotID != kind.SlotID;

    T Lay<T>(T mark, int x, int y) where T : MaptoolMark
    {
        mark.SetLayer(Object.Layer);
        Object.Children.Add(mark);
        SetObjTransform(mark.RT, x, y);
        return mark;
    }
}

using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The cells.</summary>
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

    /// <summary>Starts anew: what comes next is kept in the order in which it comes.</summary>
    public void ClearSlot()
    {
        foreach (var (x, y) in slots.Keys.ToArray()) DeleteSlot(x, y);
        slots.Clear();
        blocks.Clear();
        dropPoints.Clear();
        // Lit cells stay where the level was moved away from.
        ClearTutorial();
    }

    public bool HasSlot(int x, int y) => slots.ContainsKey((x, y));

    /// <summary>Another kind of cell is there: it stays until it is taken away.</summary>
    public bool IsOtherSlot(int x, int y, Slot? kind) => kind != null && slots.TryGetValue((x, y), out var there) && there.SlotInfo.SlotID != kind.SlotID;

    /// <summary>Puts a new mark on its cell.</summary>
    T Lay<T>(T mark, int x, int y) where T : MaptoolMark
    {
        mark.SetLayer(Object.Layer);
        Object.Children.Add(mark);
        SetObjTransform(mark.RT, x, y);
        return mark;
    }
}

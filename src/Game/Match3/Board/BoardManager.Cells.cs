using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Finding cells by place, line and area.</summary>
public sealed partial class BoardManager
{
    public SlotObject? GetSlot(Int2 pos) => slots.TryGetValue(pos, out var slot) ? slot : null;

    /// <summary>
    /// The last cell in a direction from the pivot, before the first hole or the board's edge. Without a direction it is the
    /// pivot's own cell.
    /// </summary>
    public SlotObject? GetSlotEndOfLine(Int2 pivot, Direction dir)
    {
        var step = Directions.DirectionToVector2Int(dir);
        var last = GetSlot(pivot);
        while (step != (0, 0) && last != null && GetSlot(last.index + step) is { } next) last = next;
        return last;
    }

    /// <summary>The cells of one column from top to bottom, or those of one row from left to right.</summary>
    /// <param name="isFilterX">True for a column, false for a row.</param>
    public List<SlotObject> GetSlots(bool isFilterX, int index) =>
        slotList.FindAll(slot => (isFilterX ? slot.index.X : slot.index.Y) == index);

    /// <summary>
    /// The existing cells around a pivot. Each range goes from start to start + length, both included: (-1, 2) is three cells
    /// wide.
    /// </summary>
    public List<SlotObject> GetSlots(Int2 pivot, (int Start, int Length) xRange, (int Start, int Length) yRange, bool isExceptPivot = false)
    {
        var found = new List<SlotObject>();
        for (int x = xRange.Start; x <= xRange.Start + xRange.Length; x++)
            for (int y = yRange.Start; y <= yRange.Start + yRange.Length; y++)
                if (!(isExceptPivot && (x, y) == (0, 0)) && GetSlot(pivot + (x, y)) is { } slot) found.Add(slot);
        return found;
    }

    /// <summary>
    /// The cells from the pivot to the board's edge in a direction, with null for each hole. Without a direction there are
    /// none.
    /// </summary>
    public List<SlotObject?> GetSlots(Int2 pivot, Direction dir, bool isExceptPivot = false)
    {
        var found = new List<SlotObject?>();
        var step = Directions.DirectionToVector2Int(dir);
        if (step == (0, 0)) return found;
        for (var at = isExceptPivot ? pivot + step : pivot; !IsOutOfBoard(at); at += step) found.Add(GetSlot(at));
        return found;
    }

    public bool IsOutOfBoard(Int2 pivot) => pivot.X < 0 || pivot.Y < 0 || pivot.X >= map.size.X || pivot.Y >= map.size.Y;

    // Nothing in the game calls these yet.

    /// <summary>The cell that lies <paramref name="count"/> steps away in a direction.</summary>
    public SlotObject? GetSlot(Int2 pos, Direction dir, int count) => GetSlot(pos + count * Directions.DirectionToVector2Int(dir));

    /// <summary>All cells, in creation order. This is the board's own list, not a copy.</summary>
    public List<SlotObject> GetSlots() => slotList;

    public SlotObject? GetFirstSlot() => firstSlot;
    public List<BlockGenerator> GetGenerators() => [.. generators];
}

namespace Module_3Match;

/// <summary>Finds the cells where a new special piece is of use.</summary>
public sealed partial class TargetAssistant
{
    /// <summary>
    /// The cells where a new special piece is of use: all connected areas in which a line can still be made. In a smaller
    /// area, no second special piece could appear beside the new one. Cells tied by a rope are left out, because their
    /// pieces can't be swapped.
    /// </summary>
    static HashSet<SlotObject> Rooms()
    {
        var rooms = new HashSet<SlotObject>();
        var open = BoardManager.Instance.slotList.Where(cell => cell.IsSearchable() && cell.IsSwapable()).ToHashSet();
        while (open.Count > 0)
        {
            var room = TakeRoom(open);
            if (ShuffleAssistant.HasPlaceForMove(room)) rooms.UnionWith(room);
        }
        return rooms;
    }

    /// <summary>Takes one cell out of the set, with all cells that it is connected to.</summary>
    static List<SlotObject> TakeRoom(HashSet<SlotObject> open)
    {
        List<SlotObject> room = [open.First()];
        open.Remove(room[0]);
        for (int i = 0; i < room.Count; i++) room.AddRange(room[i].connectedSlots.Cardinals.Where(open.Remove));
        return room;
    }
}

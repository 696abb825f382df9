namespace Module_3Match;

/// <summary>Where a special piece is of use.</summary>
public sealed partial class TargetAssistant
{
    /// <summary>
    /// The cells that lie together with others on which lines can be made. On an island no other special piece ever comes beside
    /// it, and what lands on a tied piece is tied as well.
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

    /// <summary>Takes out one cell with all that it is joined to.</summary>
    static List<SlotObject> TakeRoom(HashSet<SlotObject> open)
    {
        List<SlotObject> room = [open.First()];
        open.Remove(room[0]);
        for (int i = 0; i < room.Count; i++) room.AddRange(room[i].connectedSlots.Cardinals.Where(open.Remove));
        return room;
    }
}

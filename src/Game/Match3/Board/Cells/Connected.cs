using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The neighbours of a cell. Built once every cell of the board exists.</summary>
public sealed class Connected
{
    /// <summary>
    /// The neighbours by the bit number of their direction. An array, since they are looked up thousands of times a frame.
    /// </summary>
    readonly SlotObject?[] slots = new SlotObject?[8];

    public Connected(Int2 pos)
    {
        foreach (var dir in Directions.All)
            slots[Bit(dir)] = BoardManager.Instance.GetSlot(pos + Directions.DirectionToVector2Int(dir));
    }

    public SlotObject? this[Direction dir] => dir is > 0 and <= Direction.DownRight ? slots[Bit(dir)] : null;

    /// <summary>The existing side neighbours: down, left, right, up.</summary>
    public List<SlotObject> Cardinals
    {
        get
        {
            var found = new List<SlotObject>(4);
            foreach (var dir in Directions.Cardinal)
                if (this[dir] is { } slot) found.Add(slot);
            return found;
        }
    }

    static int Bit(Direction dir) => System.Numerics.BitOperations.TrailingZeroCount((int)dir);
}

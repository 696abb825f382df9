using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>One hit on a block. Hits that belong together share an id, of which a block takes at most one.</summary>
public struct CrushInfo
{
    /// <summary>The next free crush id; it rises as long as the game runs.</summary>
    public static int idCount = 1;

    static CrushInfo() => GameLoop.OnReset(static () => idCount = 1);

    public int id;

    /// <summary>For an area hit its centre, with the first and last offsets that it covers on both axes.</summary>
    public Int2? origin;
    public Int2 xRange, yRange;

    /// <summary>What causes the hit.</summary>
    public Block? block;

    /// <summary>A spreading floor that the hit lays on the cells it passes.</summary>
    public Block? spreadBlock;

    /// <summary>Seconds before the hit takes effect, and between the block's visuals going and its leaving the cell.</summary>
    public float effectDelay, despawnDelay;

    /// <summary>The crushed block also pokes its four neighbours.</summary>
    public bool nearCrush;
    public bool specialCrush;
    public bool userCrush;

    /// <summary>Hit points that the hit may take; what is left goes to the next block of the cell.</summary>
    public int power;
    public string parameter;

    public CrushInfo(Block? block, Block? spreadBlock = null, float effectDelay = 0, float despawnDelay = 0,
        bool nearCrush = true, bool specialCrush = false, bool userCrush = false, int power = 1, int id = -1, string parameter = "")
    {
        this.block = block;
        this.spreadBlock = spreadBlock;
        this.effectDelay = effectDelay;
        this.despawnDelay = despawnDelay;
        this.nearCrush = nearCrush;
        this.specialCrush = specialCrush;
        this.userCrush = userCrush;
        this.power = power;
        this.id = id == -1 ? TakeId() : id;
        this.parameter = parameter;
    }

    public static int TakeId() => idCount++;

    // Nothing in the game calls this yet.

    /// <summary>Whether a place, in cells, lies outside the area, with half a cell to spare above and on the right. A hit without one is far from nothing.</summary>
    public readonly bool IsPositionFarFromCrushZone(Vector2 pos)
    {
        if (origin is not { } center) return false;
        var (left, bottom, width, height) = Util.RangeToRect(center, xRange, yRange);
        return pos.X < left || pos.X >= left + width + 0.5f || pos.Y < bottom || pos.Y >= bottom + height + 0.5f;
    }
}

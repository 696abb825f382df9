using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// One hit on a block. Hits that belong together, like those of one bomb, share a crush id: most blocks take only one of them.
/// </summary>
public struct CrushInfo
{
    /// <summary>The next free crush id; it rises as long as the game runs.</summary>
    public static int idCount = 1;

    static CrushInfo() => GameLoop.OnReset(static () => idCount = 1);

    public int id;

    /// <summary>
    /// The centre of an area hit, null for any other hit. The ranges are the first and last offset that it covers on each axis.
    /// </summary>
    public Int2? origin;
    public Int2 xRange, yRange;

    /// <summary>
    /// A block of the kind that causes the hit, since some blockers react only to certain kinds or colours. Null for a tap, for
    /// example.
    /// </summary>
    public Block? block;

    /// <summary>The paint that the hit lays on its cells; null for none.</summary>
    public Block? spreadBlock;

    /// <summary>Seconds before the hit takes effect, and seconds from the moment when the block vanishes until it frees its cell.</summary>
    public float effectDelay, despawnDelay;

    /// <summary>Whether the crush is also felt by the blocks on the four sides of the crushed one.</summary>
    public bool nearCrush;
    /// <summary>
    /// Whether the hit comes from a special piece, a booster or a blocker that goes off, and not from a plain match or a tap.
    /// </summary>
    public bool specialCrush;
    public bool userCrush;

    /// <summary>Hit points that the hit may take; what is left goes to the next block of the cell.</summary>
    public int power;
    /// <summary>
    /// "3Match" for the hit of a plain match. For a bomb that a colour bomb sets off: the crush id that its blast has to use.
    /// Otherwise empty.
    /// </summary>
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

    /// <summary>
    /// Whether a position, in cells, lies outside the area of the hit. The area gets a margin of half a cell above and on the
    /// right. Always false for a hit without an area.
    /// </summary>
    public readonly bool IsPositionFarFromCrushZone(Vector2 pos)
    {
        if (origin is not { } center) return false;
        var (left, bottom, width, height) = Util.RangeToRect(center, xRange, yRange);
        return pos.X < left || pos.X >= left + width + 0.5f || pos.Y < bottom || pos.Y >= bottom + height + 0.5f;
    }
}

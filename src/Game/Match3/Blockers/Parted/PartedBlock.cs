using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// A blocker over two by two cells whose parts go one by one: to pieces of their colour crushed beside it, or to direct hits, such
/// as a rocket's. Part 0 is the upper left, then upper right, lower left, lower right.
/// </summary>
public abstract class PartedBlock : Blocker
{
    protected const int PartCount = 4;

    static readonly Int2[] places = [(0, 1), (1, 1), (0, 0), (1, 0)];

    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;

    /// <summary>Whether a piece of this colour, crushed beside the block, would still destroy a part.</summary>
    public abstract bool HasPart(BlockColor color);

    public override bool IsHitBeside(Block_Normal? piece) => piece == null || HasPart(piece.color);

    /// <summary>The cell in which a part stands.</summary>
    public SlotObject? GetSlotByChildIndex(int index) => BoardManager.Instance.GetSlot(obj!.slot!.index + places[index]);

    protected void PlayPartEffect(string name, int part)
    {
        if (GetSlotByChildIndex(part) is { } cell) PlayEffect(name, cell);
    }

    /// <summary>The colour of a plain piece that hits the block. Null if something else hits it, such as a rocket.</summary>
    protected static BlockColor? ColorOf(Block? crusher) => (crusher as Block_Normal)?.color;

    /// <summary>Picks one of the remaining parts at random, for a hit that has no colour.</summary>
    protected static int DrawOpen(bool[] isCrushed)
    {
        int draw = KTRandom.GetUniversalRandomValue(0, isCrushed.Count(done => !done));
        for (int i = 0; ; i++)
            if (!isCrushed[i] && draw-- == 0) return i;
    }
}

using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>Chooses plain pieces for converters and boosters. The caller has to reserve them if nothing else may take them.</summary>
public sealed partial class TargetAssistant
{
    /// <summary>
    /// Layouts of equal pieces that one move would turn into a special piece. Places are counted from one piece, which isn't
    /// listed itself. Each layout begins with the cell into which a piece has to move: that piece, or one of the others, which follow.
    /// </summary>
    static readonly Int2[][] normalBlockExceptionPatterns =
    [
        // squares
        [(1, 0), (2, 0), (1, -1), (2, -1)], [(1, 0), (2, 0), (1, 1), (2, 1)],
        [(0, -1), (1, -1), (0, -2), (1, -2)], [(0, -1), (1, 0), (1, -1), (0, -2)],
        [(1, 0), (2, 0), (0, -1), (1, -1)], [(1, -1), (1, 0), (0, -1), (2, -1)],
        [(1, 0), (1, 1), (0, -1), (1, -1)], [(1, -1), (1, 0), (0, -1), (1, -2)],
        // lines of four
        [(2, 0), (1, 0), (2, 1), (3, 0)], [(2, 0), (1, 0), (2, -1), (3, 0)],
        [(1, 0), (1, 1), (2, 0), (3, 0)], [(1, 0), (1, -1), (2, 0), (3, 0)],
        [(0, -1), (1, -1), (0, -2), (0, -3)], [(0, -2), (0, -1), (1, -2), (0, -3)],
        [(1, 0), (1, 1), (1, -1), (1, -2)], [(1, 0), (1, 2), (1, 1), (1, -1)],
        // lines of five
        [(2, 0), (1, 0), (2, 1), (3, 0), (4, 0)], [(2, 0), (1, 0), (2, -1), (3, 0), (4, 0)],
        [(0, -2), (0, -1), (1, -2), (0, -3), (0, -4)], [(1, 0), (1, 2), (1, 1), (1, -1), (1, -2)],
        // crossing lines
        [(2, 0), (1, 0), (2, 1), (2, 2), (3, 0)], [(2, 0), (1, 0), (2, -1), (2, -2), (3, 0)],
        [(1, 0), (1, 1), (1, 2), (2, 0), (3, 0)], [(1, 0), (1, -1), (1, -2), (2, 0), (3, 0)],
    ];

    /// <summary>Chooses up to <paramref name="count"/> random plain pieces.</summary>
    /// <param name="isPatternCheck">
    /// Whether to spare pieces that the player could soon turn into a special piece, and to prefer cells where a new special piece
    /// is of use. For gifts and boosters.
    /// </param>
    /// <param name="findSlot">Whether to leave out pieces whose cells are reserved, instead of pieces that are reserved themselves.</param>
    public List<Block_Normal> GetNormalTargetRandom(float frame, int count,
        bool isExceptTop = false, bool isExceptOrange = false, bool findSlot = false, bool isPatternCheck = false)
    {
        InitializeWithFrame(frame);
        var candidates = new List<BlockObject>();
        foreach (var cell in BoardManager.Instance.slotList)
        {
            if (cell.State != SlotObject.SlotState.Normal || !cell.IsSearchable() || isExceptTop && cell.generator != null) continue;
            if (cell.Blocks[Layer.Block] is not { State: not Transform, info: Block_Normal piece } block) continue;
            if (isExceptOrange && piece.color == BlockColor.O) continue;
            if (findSlot ? IsAddableTargetSlotList(cell) : IsAddableTargetBlockList(piece)) candidates.Add(block);
        }
        if (!isPatternCheck) return Draw(Util.Shuffle(candidates), count);

        var spared = WithoutPatterns(candidates);
        var rooms = Rooms();
        var best = Util.Shuffle(candidates).OrderByDescending(block => rooms.Contains(block.slot!))
            .ThenByDescending(block => block.slot!.IsSwapable()).ThenByDescending(spared.Contains);
        return Draw(best, spared.Count > 0 ? Math.Min(count, spared.Count) : count);
    }

    static List<Block_Normal> Draw(IEnumerable<BlockObject> blocks, int count) => [.. blocks.Take(count).Select(block => (Block_Normal)block.info!)];

    static List<BlockObject> WithoutPatterns(List<BlockObject> candidates)
    {
        var working = new OrderedDictionary<Int2, BlockObject>(candidates.Count);
        foreach (var block in candidates) working[block.slot!.index] = block;
        foreach (var block in candidates)
            foreach (var pattern in normalBlockExceptionPatterns)
            {
                var at = block.slot!.index;
                if (BoardManager.Instance.GetSlot(at + pattern[0])?.IsSwapable() != true) continue;
                var partners = pattern.AsSpan(1);
                if (!HasAll(at, block, partners)) continue;
                working.Remove(at);
                foreach (var offset in partners) working.Remove(at + offset);
            }
        return [.. working.Values];

        bool HasAll(Int2 at, BlockObject block, ReadOnlySpan<Int2> partners)
        {
            foreach (var offset in partners)
                if (!working.TryGetValue(at + offset, out var partner) || !partner.info!.IsEqualBlock(block.info)) return false;
            return true;
        }
    }

    /// <summary>
    /// Chooses up to <paramref name="count"/> plain pieces from the top row down, each row in random order. Leaves out cells whose
    /// pieces something else is about to change.
    /// </summary>
    public List<Block> GetNormalTargetFromUpper(float frame, int count)
    {
        InitializeWithFrame(frame);
        var taken = new List<Block>();
        for (int y = BoardManager.Instance.map.size.Y - 1; y >= 0 && taken.Count < count; y--)
        {
            var row = BoardManager.Instance.GetSlots(false, y)
                .FindAll(cell => cell.State != SlotObject.SlotState.Transform && cell.Blocks[Layer.Block] != null && cell.IsSearchable());
            foreach (var block in Util.Shuffle(row.Select(cell => cell.Blocks[Layer.Block]!)))
                if (taken.Count < count && block is { State: not Transform, info: Block_Normal piece }) taken.Add(piece);
        }
        return taken;
    }
}

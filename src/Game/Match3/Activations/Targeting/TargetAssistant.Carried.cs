/*
 * Picks the landing cell for a missile with a line or area piece on board: it collects candidate
 * cells, then finds the line or area that holds most of them. Candidates come from the first
 * source that has any: unpainted cells, blocks with a positive weight, then painted cells beside
 * plain pieces. A cell may be listed several times, and each entry counts as one vote.
 * InitializeWithFrame has to run first so that the weights are current, and the caller reserves
 * the result.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Where a missile that carries a special piece should land: where that piece hits most.</summary>
public sealed partial class TargetAssistant
{
    public SlotObject? GetMostCrushableWeightSlot(Int2 pivot, string parameter)
    {
        var candidates = ToPaint(pivot);
        if (candidates.Count == 0) candidates = Wanted();
        // Checked before the fallback, so that a missile doesn't settle for a plain piece while a
        // better target is about to land.
        if (candidates.Count == 0 && IsTargetLanding()) return null;
        if (candidates.Count == 0) candidates = BesidePaint(parameter);
        if (candidates.Count == 0) return null;
        // A vertical line runs along one column, so its candidates are grouped by X; a horizontal
        // one by Y.
        return parameter switch
        {
            "A-4x1V" => BestLine(candidates, pivot, cell => cell.index.X),
            "A-4x1H" => BestLine(candidates, pivot, cell => cell.index.Y),
            "A-3x3" => BestArea(candidates, pivot),
            _ => null,
        };
    }

    /// <summary>
    /// The cells that a special piece could paint; none if the missile starts from an unpainted cell. A cell is listed once for
    /// each of its blocks.
    /// </summary>
    static List<SlotObject> ToPaint(Int2 pivot)
    {
        var found = new List<SlotObject>();
        if (BoardManager.Instance.GetSlot(pivot)?.ExistSpread() != true) return found;
        foreach (var cell in BoardManager.Instance.slotList)
        {
            if (cell.IsAnyTransforming() || cell.ExistSpread()) continue;
            // An empty cell has no blocks to count, so it is added once here.
            if (cell.IsSlotEmpty()) found.Add(cell);
            else if (cell.Blocks[Layer.Block] is { info: Block_Normal, targetWeight: >= 0 } && cell.Blocks.Top!.info!.level >= 1)
                found.AddRange(Enumerable.Repeat(cell, cell.Blocks.Exists.Count));
        }
        return found;
    }

    /// <summary>
    /// Only the sign of a weight matters: visible blocks with weights 5 and 1 give their cell two
    /// entries. Reservations aren't checked.
    /// </summary>
    static List<SlotObject> Wanted()
    {
        var found = new List<SlotObject>();
        foreach (var cell in BoardManager.Instance.slotList)
        {
            if (cell.IsAnyTransforming() || cell.Blocks.Top?.info is not { level: >= 1 }) continue;
            foreach (var block in Visible(cell))
                if (block.targetWeight > 0) found.Add(cell);
        }
        return found;
    }

    /// <summary>
    /// Lists painted cells from which the piece would reach a plain one, for a vertical line those
    /// directly above or below it. A painted cell between two plain pieces gets two entries.
    /// </summary>
    List<SlotObject> BesidePaint(string parameter)
    {
        Direction[] ways = parameter switch
        {
            "A-4x1V" => [Direction.Up, Direction.Down],
            "A-4x1H" => [Direction.Left, Direction.Right],
            "A-3x3" => [Direction.Up, Direction.Down, Direction.Left, Direction.Right],
            _ => [],
        };
        var plain = GetRandomNormalBlockList().ConvertAll(block => block.slot!);
        List<SlotObject> beside =
        [
            .. from cell in plain
               from way in ways
               let next = cell.connectedSlots[way]
               where next?.ExistSpread() == true
               select next,
        ];
        return beside.Count > 0 ? beside : plain;
    }

    /// <summary>
    /// With entries in columns 2, 2 and 5, column 2 wins, and one of its entries is drawn at
    /// random. The list must not be empty. Returns null if the winning line holds only the pivot.
    /// </summary>
    static SlotObject? BestLine(List<SlotObject> candidates, Int2 pivot, Func<SlotObject, int> line)
    {
        var best = candidates.GroupBy(line).MaxBy(group => group.Count())!;
        return Util.Shuffle(best.Where(cell => cell.index != pivot)).FirstOrDefault();
    }

    /// <summary>The cell from which a bomb would hit most candidates. If several are equal, the last one is taken.</summary>
    static SlotObject? BestArea(List<SlotObject> candidates, Int2 pivot)
    {
        var bomb = BoardManager.Instance.objects.activates[Activates.Special_3x3].objResource.Prototype.Get<AreaBreaker>()!;
        var counts = candidates.GroupBy(cell => cell.index).ToDictionary(group => group.Key, group => group.Count());
        SlotObject? best = null;
        int most = 0;
        foreach (var cell in candidates)
        {
            int sum = 0;
            // Both ends of a range are included, so (-1, 1) would cover three columns. Places
            // without candidates add 0, so the board's edge needs no check.
            for (int x = bomb.xRange.X; x <= bomb.xRange.Y; x++)
                for (int y = bomb.yRange.X; y <= bomb.yRange.Y; y++) sum += counts.GetValueOrDefault(cell.index + (x, y));
            if (sum < most || cell.index == pivot) continue;
            (best, most) = (cell, sum);
        }
        return best;
    }
}

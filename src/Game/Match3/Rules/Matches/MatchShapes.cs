/*
 * Looks for five shapes in a region of equal pieces: lines of five, four and three, crossing
 * lines, and squares. Each GetResult tests places of the region and passes the cells it takes to
 * Make, or returns null. A block id given to Make turns the match into a merge; the plain line
 * gives none and is crushed. The shapes don't exclude each other: a run of five also satisfies
 * Match_4x1, so the order of MatchPriortyData.List matters.
 */
using Velmorra.Engine;
using static Module_3Match.DirectionVector;

namespace Module_3Match;

/// <summary>A line of five makes the colour bomb. A crossing line of three goes with it.</summary>
public sealed class Match_5x1 : Match
{
    public override string MatchID => "5x1";

    /// <summary>
    /// The gap is the middle place, and a half turn maps the shape onto itself, so two turns are
    /// enough. With the last piece at (0, 1) the offsets are (1, 0), (3, 0), (4, 0) and (2, 1).
    /// </summary>
    public override List<List<Int2>> HintablePosition() => [.. OneMoveLayouts(2, (-2, 0), (-1, 0), (1, 0), (2, 0))];

    public override Result? GetResult(ContinuousInfo info, bool stableCheck)
    {
        // The start cell goes first, so that the special piece appears there if a line of five
        // runs through it.
        if (GetResultOfPivot(info, info.pivot) is { } first) return first;
        foreach (var place in info.pivots)
            if (place != info.pivot && GetResultOfPivot(info, place) is { } result) return result;
        return null;
    }

    Result? GetResultOfPivot(ContinuousInfo info, Int2 pivot)
    {
        var main = info.GetContinuousPivots(pivot, Vertical);
        var cross = info.GetContinuousPivots(pivot, Horizontal);
        // With a column of 3 and a row of 5 the two trade places: the row becomes the main line,
        // and the column is long enough to go with it.
        if (main.Count < 5) (main, cross) = (cross, main);
        if (main.Count < 5) return null;
        var targets = Cells(main);
        if (cross.Count >= 3) targets.AddRange(Cells(cross));
        return Make(info, targets, BoardManager.Instance.GetSlot(pivot), "S4");
    }
}

/// <summary>A row of three that crosses a column of three makes the bomb.</summary>
public sealed class Match_3x3 : Match
{
    public override string MatchID => "3x3";

    /// <summary>Layouts for corners, and for a row that ends in the middle of another.</summary>
    public override List<List<Int2>> HintablePosition() =>
        [.. OneMoveLayouts(4, (1, 0), (2, 0), (0, 1), (0, 2)), .. OneMoveLayouts(4, (-1, 0), (1, 0), (0, 1), (0, 2))];

    public override Result? GetResult(ContinuousInfo info, bool stableCheck)
    {
        foreach (var place in info.pivots)
        {
            var row = info.GetContinuousPivots(place, Horizontal);
            if (row.Count < 3) continue;
            foreach (var crossing in row)
            {
                var column = info.GetContinuousPivots(crossing, Vertical);
                if (column.Count < 3) continue;
                var slot = BoardManager.Instance.GetSlot(crossing)!;
                var targets = Cells(row);
                targets.AddRange(Cells(column));
                // Row and column both list the crossing cell; one entry has to go, or its block
                // would be a target twice.
                targets.Remove(slot);
                return Make(info, targets, slot, "S3");
            }
            return null;
        }
        return null;
    }
}

/// <summary>A line of four makes a rocket, which clears the line across it.</summary>
public sealed class Match_4x1 : Match
{
    public override string MatchID => "4x1";

    /// <summary>
    /// The gap is the second place of four, so a half turn gives a different layout and all four
    /// turns are needed.
    /// </summary>
    public override List<List<Int2>> HintablePosition() => [.. OneMoveLayouts(4, (-1, 0), (1, 0), (2, 0))];

    public override Result? GetResult(ContinuousInfo info, bool stableCheck)
    {
        foreach (var place in info.pivots)
        {
            if (Line(place, Vertical, "H") is { } column) return column;
            if (Line(place, Horizontal, "V") is { } row) return row;
        }
        return null;

        Result? Line(Int2 place, DirectionVector along, string parameter)
        {
            var run = info.GetContinuousPivots(place, along);
            return run.Count < 4 ? null : Make(info, Cells(run), BoardManager.Instance.GetSlot(place), "S1", parameter);
        }
    }
}

/// <summary>A square makes the helicopter. Equal pieces along its sides go with it.</summary>
public sealed class Match_2x2 : Match
{
    static readonly Int2[] square = [(0, 0), (0, 1), (1, 0), (1, 1)];
    /// <summary>
    /// The eight cells that share a side with the square; those at its corners are left out.
    /// </summary>
    static readonly Int2[] ring = [(-1, 0), (-1, 1), (0, -1), (1, -1), (0, 2), (1, 2), (2, 0), (2, 1)];

    public override string MatchID => "2x2";

    public override List<List<Int2>> HintablePosition() => [.. OneMoveLayouts(4, (1, 0), (0, 1), (1, 1))];

    public override Result? GetResult(ContinuousInfo info, bool stableCheck)
    {
        foreach (var place in info.pivots)
        {
            if (!Array.TrueForAll(square, offset => info.pivots.Contains(place + offset))) continue;
            List<Int2> taken = [.. ring.Select(offset => place + offset).Where(info.pivots.Contains), .. square.Select(offset => place + offset)];
            // Null leaves the choice to the cell that MatchSlot is given. A square without the
            // start cell names its own (0, 0) corner instead.
            bool holdsStart = Array.Exists(square, offset => place + offset == info.pivot);
            return Make(info, Cells(taken), holdsStart ? null : BoardManager.Instance.GetSlot(place), "S2");
        }
        return null;
    }
}

/// <summary>
/// A plain line of three or more pieces. A column has to go through the pivot cell; a row may lie anywhere in the region.
/// </summary>
public sealed class Match_NormalCrush : Match
{
    /// <summary>
    /// In [(0, 2), (0, 3)] the first piece steps to (0, 1) and completes the line; in [(0, 2), (1,
    /// 1)] the piece at (1, 1) steps sideways into the gap.
    /// </summary>
    static readonly Int2[][] oneMoveLayouts =
    [
        [(0, 2), (0, 3)], [(0, 2), (1, 1)], [(0, 2), (-1, 1)],
        [(2, 0), (3, 0)], [(2, 0), (1, 1)], [(2, 0), (1, -1)],
        [(0, -2), (0, -3)], [(0, -2), (1, -1)], [(0, -2), (-1, -1)],
        [(-2, 0), (-3, 0)], [(-2, 0), (-1, 1)], [(-2, 0), (-1, -1)],
    ];

    public override string MatchID => "N";

    public override List<List<Int2>> HintablePosition() => [.. oneMoveLayouts.Select(layout => layout.ToList())];

    public override Result? GetResult(ContinuousInfo info, bool stableCheck)
    {
        var column = info.GetContinuousPivots(info.pivot, Vertical);
        if (column.Count >= 3) return Make(info, Cells(column));
        foreach (var place in info.pivots)
        {
            var row = info.GetContinuousPivots(place, Horizontal);
            if (row.Count >= 3) return Make(info, Cells(row));
        }
        return null;
    }
}

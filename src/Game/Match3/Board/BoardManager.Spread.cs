using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// How a hit on an area, such as a bomb's, spreads paint. Paint that lies in the area is carried outwards along straight lines.
/// </summary>
public sealed partial class BoardManager
{
    readonly List<Slot> spreadSlots = [];
    Block? paint;
    Int2 areaMin, areaMax;

    static readonly Direction[] walks =
    [
        Direction.Right, Direction.Left, Direction.Up, Direction.Down,
        Direction.UpRight, Direction.UpLeft, Direction.DownLeft, Direction.DownRight,
    ];

    /// <summary>
    /// Spreads the paint in an area around the pivot. Each range is the first and last offset from the pivot, both included.
    /// </summary>
    public void AreaSpread(Int2 pivot, Int2 xRange, Int2 yRange)
    {
        spreadSlots.Clear();
        paint = null;
        areaMin = pivot + (xRange.X, yRange.X);
        areaMax = pivot + (xRange.Y, yRange.Y);
        foreach (var dir in walks) Walk(pivot, dir, true);
        if (xRange.Y >= 3) WalkFromCross(pivot, xRange, yRange);

        var hit = new CrushInfo(null, paint);
        foreach (var slot in spreadSlots.ToArray()) Run(slot.Spread(hit));
        spreadSlots.Clear();
    }

    /// <summary>
    /// Spreads paint along further diagonals of a large area. They start in the other cells of the pivot's row and column.
    /// </summary>
    void WalkFromCross(Int2 pivot, Int2 xRange, Int2 yRange)
    {
        for (int x = pivot.X + 1; x < pivot.X + xRange.Y; x++) Both((x, pivot.Y), Direction.UpRight, Direction.DownRight);
        for (int x = pivot.X - 1; x > areaMin.X; x--) Both((x, pivot.Y), Direction.UpLeft, Direction.DownLeft);
        for (int y = pivot.Y + 1; y < pivot.Y + yRange.Y; y++) Both((pivot.X, y), Direction.UpLeft, Direction.UpRight);
        for (int y = pivot.Y - 1; y > areaMin.Y; y--) Both((pivot.X, y), Direction.DownLeft, Direction.DownRight);

        void Both(Int2 from, Direction a, Direction b)
        {
            Walk(from, a, false);
            Walk(from, b, false);
        }
    }

    void Walk(Int2 from, Direction dir, bool check) => RecursiveSpreadBlock(from, Directions.DirectionToVector2Int(dir), check, false);

    /// <summary>
    /// Walks one cell further and takes paint along, even across holes. At each step, a diagonal walk also starts a horizontal and
    /// a vertical one.
    /// </summary>
    void RecursiveSpreadBlock(Int2 current, Int2 vector, bool checkCurrentSpreadSlot, bool alreadySpread)
    {
        var next = current + vector;
        if (next.X < areaMin.X || next.Y < areaMin.Y || next.X > areaMax.X || next.Y > areaMax.Y) return;
        if (checkCurrentSpreadSlot)
            alreadySpread = GetSlot(current) is { } at && (at.ExistSpread() && at.IsSpreadable() || spreadSlots.Contains(at.info));

        if (GetSlot(next) is { } cell)
        {
            Visit(cell, alreadySpread);
            RecursiveSpreadBlock(next, vector, true, false);
        }
        else
        {
            RecursiveSpreadBlock(next, vector, false, alreadySpread);
        }
        if (vector.X == 0 || vector.Y == 0) return;
        RecursiveSpreadBlock(next, (vector.X, 0), true, false);
        RecursiveSpreadBlock(next, (0, vector.Y), true, false);
    }

    void Visit(SlotObject cell, bool carry)
    {
        if (!carry && cell.AnySpreadBlock() is { } spread)
        {
            carry = cell.IsSpreadable();
            if (carry) paint ??= spread;
        }
        if (carry && cell.IsSpreadable() && !cell.ExistSpread() && !spreadSlots.Contains(cell.info)) spreadSlots.Add(cell.info);
    }
}

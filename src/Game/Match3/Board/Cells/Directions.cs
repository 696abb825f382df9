/*
 * Converts between direction flags and grid offsets. DirectionToVector2Int holds the one table of
 * offsets; the reverse lookup, the opposite and the Vector3 form are derived from it, so a changed
 * offset carries through to them. The arrays are shared by their callers, so writing to one would
 * change it everywhere.
 */
using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The eight directions from a cell to its neighbours, in the orders in which the rules go through them.</summary>
public static class Directions
{
    /// <summary>
    /// Connected.Cardinals lists neighbours in this order, so reordering it changes which comes
    /// first.
    /// </summary>
    public static readonly Direction[] Cardinal = [Direction.Down, Direction.Left, Direction.Right, Direction.Up];
    public static readonly Direction[] Diagonal = [Direction.DownLeft, Direction.DownRight, Direction.UpLeft, Direction.UpRight];
    /// <summary>
    /// Connected fills its neighbours from this list; a direction left out would stay null there.
    /// </summary>
    public static readonly Direction[] All =
    [
        Direction.Down, Direction.DownLeft, Direction.DownRight, Direction.Left,
        Direction.Right, Direction.Up, Direction.UpLeft, Direction.UpRight,
    ];

    /// <summary>Each corner with the two sides that meet in it.</summary>
    public static readonly (Direction Corner, Direction SideA, Direction SideB)[] Corners =
    [
        (Direction.UpLeft, Direction.Up, Direction.Left), (Direction.UpRight, Direction.Up, Direction.Right),
        (Direction.DownLeft, Direction.Down, Direction.Left), (Direction.DownRight, Direction.Down, Direction.Right),
    ];

    /// <summary>
    /// Matches single flags only: Up | Left is 10, which is no entry, so it gives false.
    /// </summary>
    public static bool IsCardinal(Direction dir) => Array.IndexOf(Cardinal, dir) >= 0;
    public static bool IsDiagonal(Direction dir) => Array.IndexOf(Diagonal, dir) >= 0;

    /// <summary>
    /// None and combined flags give (0, 0), which added to a cell's index is the cell itself.
    /// </summary>
    public static Int2 DirectionToVector2Int(Direction dir) => dir switch
    {
        Direction.Down => (0, -1),
        Direction.Left => (-1, 0),
        Direction.Right => (1, 0),
        Direction.Up => (0, 1),
        Direction.UpLeft => (-1, 1),
        Direction.UpRight => (1, 1),
        Direction.DownLeft => (-1, -1),
        Direction.DownRight => (1, -1),
        _ => (0, 0),
    };

    public static Vector3 DirectionToVector3(Direction dir) => new(DirectionToVector2Int(dir).ToVector(), 0);

    /// <summary>The direction of a unit step; Up for anything else.</summary>
    public static Direction Vector2IntToDirection(Int2 v)
    {
        foreach (var dir in All)
            if (DirectionToVector2Int(dir) == v) return dir;
        return Direction.Up;
    }

    /// <summary>
    /// Negates the offset and looks it up: DownLeft is (-1, -1), negated (1, 1), so UpRight. None
    /// stays (0, 0) and ends as Up.
    /// </summary>
    public static Direction GetOpposition(Direction dir) => Vector2IntToDirection(-DirectionToVector2Int(dir));

    public static Direction[] GetDirectionsInVector(DirectionVector vector) => vector switch
    {
        DirectionVector.Horizontal => [Direction.Left, Direction.Right],
        DirectionVector.Vertical => [Direction.Up, Direction.Down],
        DirectionVector.PositiveDiagonal => [Direction.DownLeft, Direction.UpRight],
        DirectionVector.NegativeDiagonal => [Direction.UpLeft, Direction.DownRight],
        _ => [],
    };
}

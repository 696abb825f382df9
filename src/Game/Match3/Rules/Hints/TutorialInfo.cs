using System.Globalization;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// One step of a tutorial. "3,4:3,5-3,4-U-Match-0.8" shows two cells and wants the one at (3, 4) swapped upwards, with the text
/// named "Tutorial_Match" at a height of 0.8.
/// </summary>
public sealed class TutorialInfo
{
    public enum MoveType
    {
        /// <summary>Swap the start cell with the one above, below, left or right.</summary>
        U, D, L, R,
        /// <summary>Touch the start cell.</summary>
        N,
        /// <summary>Any touch of the screen. No hand is shown.</summary>
        X,
        /// <summary>Touch the start cell. No hand is shown.</summary>
        B,
    }

    public List<Int2> touchableSlots = [];
    public Int2 startSlot;
    public MoveType type;

    /// <summary>The height of the text panel, 0 bottom to 1 top.</summary>
    public float yAnchor = 1;
    public string? text;

    /// <summary>
    /// The booster whose button the step points at, null for none. Such a step can be followed whatever happens on the board.
    /// </summary>
    public Booster.Type? ShownBooster => text switch
    {
        "Hammer" => Booster.Type.Hammer,
        "Dart" => Booster.Type.Darts,
        "PaintRoller" => Booster.Type.Roller,
        "Shuffle" => Booster.Type.Shuffler,
        _ => null,
    };

    /// <summary>The booster that waits in the player's hand to be used on the start cell.</summary>
    public Booster.Type? UsedBooster => text switch
    {
        "UseHammer" => Booster.Type.Hammer,
        "UseDart" => Booster.Type.Darts,
        "UsePaintRoller" => Booster.Type.Roller,
        _ => null,
    };

    /// <summary>Where the start cell's piece goes; none for a touch.</summary>
    public Direction? Way => type switch
    {
        MoveType.U => Direction.Up,
        MoveType.D => Direction.Down,
        MoveType.L => Direction.Left,
        MoveType.R => Direction.Right,
        _ => null,
    };

    /// <summary>Makes a step that swaps upwards and has no cells yet.</summary>
    public TutorialInfo() { }

    public TutorialInfo(string step)
    {
        var parts = step.Split('-');
        touchableSlots.AddRange(parts[0].Split(':', StringSplitOptions.RemoveEmptyEntries).Select(Cell));
        startSlot = Cell(LevelText.Piece(parts, 1));
        type = parts.Length > 2 && parts[2] != "" ? Move(parts[2]) : MoveType.X;
        if (parts.Length > 3 && parts[3] != "") text = parts[3];
        if (parts.Length > 4 && parts[4] != "") yAnchor = float.Parse(parts[4], CultureInfo.InvariantCulture);
    }

    /// <summary>Reads a move by its name. A number, which the enum would accept too, is refused.</summary>
    static MoveType Move(string name) => Enum.IsDefined(typeof(MoveType), name)
        ? Enum.Parse<MoveType>(name) : throw new FormatException($"\"{name}\" is no move");

    static Int2 Cell(string text)
    {
        var pair = text.Split(',');
        return (LevelText.Int(pair[0]), LevelText.Int(LevelText.Piece(pair, 1)));
    }

    /// <summary>
    /// Whether the step allows this move. A tap goes from a cell to itself. A swap may start from either of its cells. A step that any touch
    /// ends allows no move: whoever makes one hasn't seen the step yet.
    /// </summary>
    public bool IsMoveable(Int2 origin, Int2 next)
    {
        if (origin != startSlot && next != startSlot) return false;
        var step = origin == startSlot ? next - origin : origin - next;
        return type switch
        {
            MoveType.U => step.Y == 1,
            MoveType.D => step.Y == -1,
            MoveType.L => step.X == -1,
            MoveType.R => step.X == 1,
            MoveType.X => false,
            _ => origin == next,
        };
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{string.Join(":", touchableSlots.Select(Text))}-{Text(startSlot)}-{type}-{text}-{yAnchor}");

    static string Text(Int2 cell) => string.Create(CultureInfo.InvariantCulture, $"{cell.X},{cell.Y}");
}

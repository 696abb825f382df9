namespace Module_3Match;

/// <summary>One bit for each neighbour of a cell. y grows upwards.</summary>
[Flags]
public enum Direction
{
    None = 0, Down = 1, Left = 2, Right = 4, Up = 8, UpLeft = 16, UpRight = 32, DownLeft = 64, DownRight = 128,
}

/// <summary>A line through a cell.</summary>
public enum DirectionVector { Horizontal, Vertical, PositiveDiagonal, NegativeDiagonal }

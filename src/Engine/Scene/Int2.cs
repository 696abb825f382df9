/*
 * A pair of whole numbers, compared by value, with arithmetic that works on X and Y separately.
 */
using System.Numerics;

namespace Velmorra.Engine;

/// <summary>A place or step on a grid.</summary>
public readonly record struct Int2(int X, int Y)
{
    public static Int2 operator +(Int2 a, Int2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Int2 operator -(Int2 a, Int2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Int2 operator *(int n, Int2 a) => new(n * a.X, n * a.Y);
    public static Int2 operator -(Int2 a) => new(-a.X, -a.Y);

    /// <summary>
    /// Lets a plain tuple stand in for a step: new Int2(2, 3) + (0, -1) gives (2, 2).
    /// </summary>
    public static implicit operator Int2((int X, int Y) pair) => new(pair.X, pair.Y);

    public Vector2 ToVector() => new(X, Y);
    public override string ToString() => $"({X}, {Y})";
}

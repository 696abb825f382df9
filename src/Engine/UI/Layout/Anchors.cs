using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>
/// The part of the parent to which a rectangle is tied: its lower left and upper right corner, from 0 to 1 across the
/// parent. Where both are equal, the rectangle keeps its own size; otherwise it stretches with the parent.
/// </summary>
public readonly record struct Anchors(Vector2 Low, Vector2 High)
{
    public static readonly Anchors Center = At(0.5f, 0.5f);
    public static readonly Anchors Top = At(0.5f, 1), Bottom = At(0.5f, 0), Left = At(0, 0.5f), Right = At(1, 0.5f);
    public static readonly Anchors TopLeft = At(0, 1), TopRight = At(1, 1), BottomLeft = At(0, 0), BottomRight = At(1, 0);

    public static readonly Anchors Fill = new(Vector2.Zero, Vector2.One);
    public static readonly Anchors TopEdge = new(new(0, 1), new(1, 1)), BottomEdge = new(new(0, 0), new(1, 0));
    public static readonly Anchors LeftEdge = new(new(0, 0), new(0, 1)), RightEdge = new(new(1, 0), new(1, 1));

    public static Anchors At(float x, float y) => new(new(x, y), new(x, y));

    public Vector2 Span => High - Low;
}

public enum Edge { Left, Right, Top, Bottom }

/// <summary>Distances from the four edges, inwards.</summary>
public readonly record struct Margins(float Left, float Bottom, float Right, float Top)
{
    public Margins(float all) : this(all, all, all, all) { }
    public Margins(float sides, float ends) : this(sides, ends, sides, ends) { }

    public Vector2 Sum => new(Left + Right, Bottom + Top);
}

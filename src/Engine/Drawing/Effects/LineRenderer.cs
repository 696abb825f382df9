using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A line through points, plain or with a picture stretched along it.</summary>
public class LineRenderer : Visual
{
    readonly List<Vector2> points = [];

    public LineRenderer() { }

    public LineRenderer(string spriteName) => Sprite = Sprites.Get(spriteName);

    public float Width { get; set => Picture.Set(ref field, value); } = 8;

    /// <summary>A factor of the width from the start (0) to the end (1).</summary>
    public Curve? WidthAlong { get; set => Picture.Set(ref field, value); }
    public Sprite? Sprite { get; set => Picture.Set(ref field, value); }

    /// <summary>Joins the last point to the first.</summary>
    public bool IsClosed { get; set => Picture.Set(ref field, value); }

    /// <summary>The points are places of the world instead of the object.</summary>
    public bool IsInWorld { get; set => Picture.Set(ref field, value); }

    public int Count => points.Count;

    public Vector2 this[int index] { get => points[index]; set { points[index] = value; Picture.Changed(); } }

    public void SetPoints(params ReadOnlySpan<Vector2> places)
    {
        points.Clear();
        points.AddRange(places);
        Picture.Changed();
    }

    public void Add(Vector2 point)
    {
        points.Add(point);
        Picture.Changed();
    }

    public void Clear() => SetPoints();

    protected internal override void Draw(Painter painter)
    {
        if (points.Count < 2) return;
        var toScreen = painter.ToScreen;
        if (IsInWorld)
        {
            if (!Matrix3x2.Invert(World, out var toLocal)) return;
            toScreen = toLocal * toScreen;
        }
        float half = Ribbon.HalfUnit(toScreen);
        uint color = painter.Tint(Color.White);
        var ribbon = Ribbon.Begin(points.Count + (IsClosed ? 1 : 0));
        float length = 0;
        for (int i = 0; i < ribbon.Length; i++)
        {
            if (i > 0) length += Vector2.Distance(points[i - 1], points[i % points.Count]);
            ribbon[i] = new(Vector2.Transform(points[i % points.Count], toScreen), Width * half, color, length);
        }
        foreach (ref var point in ribbon)
        {
            point.Along = length == 0 ? 0 : point.Along / length;
            if (WidthAlong != null) point.HalfWidth *= WidthAlong.Evaluate(point.Along);
        }
        Ribbon.Draw(painter, Sprite, ribbon, IsClosed);
    }
}

using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A line through points, plain or with a picture stretched along it.</summary>
public class LineRenderer : Visual
{
    readonly List<Vector2> points = [];
    float width = 8;
    Curve? widthAlong;
    Sprite? sprite;
    bool isClosed, isInWorld;

    public LineRenderer() { }

    public LineRenderer(string spriteName) => sprite = Sprites.Get(spriteName);

    public float Width { get => width; set { width = value; Picture.Changed(); } }

    /// <summary>A factor of the width from the start (0) to the end (1).</summary>
    public Curve? WidthAlong { get => widthAlong; set { widthAlong = value; Picture.Changed(); } }
    public Sprite? Sprite { get => sprite; set { sprite = value; Picture.Changed(); } }

    /// <summary>Joins the last point to the first.</summary>
    public bool IsClosed { get => isClosed; set { isClosed = value; Picture.Changed(); } }

    /// <summary>The points are places of the world instead of the object.</summary>
    public bool IsInWorld { get => isInWorld; set { isInWorld = value; Picture.Changed(); } }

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
        if (isInWorld)
        {
            if (!Matrix3x2.Invert(World, out var toLocal)) return;
            toScreen = toLocal * toScreen;
        }
        float unit = MathF.Sqrt(MathF.Abs(toScreen.GetDeterminant())) / 2;
        uint color = painter.Tint(Color.White);
        var ribbon = Ribbon.Begin(points.Count + (isClosed ? 1 : 0));
        float length = 0;
        for (int i = 0; i < ribbon.Length; i++)
        {
            if (i > 0) length += Vector2.Distance(points[i - 1], points[i % points.Count]);
            ribbon[i] = new(Vector2.Transform(points[i % points.Count], toScreen), width * unit, color, length);
        }
        foreach (ref var point in ribbon)
        {
            point.Along = length == 0 ? 0 : point.Along / length;
            if (widthAlong != null) point.HalfWidth *= widthAlong.Evaluate(point.Along);
        }
        Ribbon.Draw(painter, sprite, ribbon, isClosed);
    }
}

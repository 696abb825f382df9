using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A line through points, plain or with a picture stretched along it.</summary>
public sealed class LineRenderer : Visual
{
    readonly List<Vector2> points = [];

    public LineRenderer() { }

    public LineRenderer(string spriteName) => Sprite = Sprites.Get(spriteName);

    public float Width { get; set => Picture.Set(ref field, value); } = 8;

    /// <summary>
    /// A factor for the width at each point of the line, from its start (0) to its end (1). Null if the width is the same everywhere.
    /// </summary>
    public Curve? WidthAlong { get; set => Picture.Set(ref field, value); }
    public Sprite? Sprite { get; set => Picture.Set(ref field, value); }

    /// <summary>Joins the last point to the first.</summary>
    public bool IsClosed { get; set => Picture.Set(ref field, value); }

    public IReadOnlyList<Vector2> Points => points;

    public void SetPoints(params ReadOnlySpan<Vector2> places)
    {
        points.Clear();
        points.AddRange(places);
        Picture.Changed();
    }

    protected internal override void Draw(Painter painter)
    {
        if (points.Count < 2) return;
        float half = Width * Ribbon.HalfUnit(painter.ToScreen), length = 0;
        uint color = painter.Tint(Color.White);
        var ribbon = Ribbon.Begin(points.Count + (IsClosed ? 1 : 0));
        for (int i = 0; i < ribbon.Length; i++)
        {
            var place = points[i % points.Count];
            if (i > 0) length += Vector2.Distance(points[i - 1], place);
            ribbon[i] = new(Vector2.Transform(place, painter.ToScreen), half, color, length);
        }
        foreach (ref var point in ribbon)
        {
            point.Along = length == 0 ? 0 : point.Along / length;
            if (WidthAlong != null) point.HalfWidth *= WidthAlong.Evaluate(point.Along);
        }
        Ribbon.Draw(painter, Sprite, ribbon, IsClosed);
    }
}

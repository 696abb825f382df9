using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Where a rectangle's edges lie in its parent, and where it lies in the world and on the screen.</summary>
public partial class Rect
{
    /// <summary>How far each edge lies inside the anchored part of the parent.</summary>
    public Margins Margins
    {
        get
        {
            var low = AnchoredPosition - pivot * growth;
            var high = -low - growth;
            return new(low.X, low.Y, high.X, high.Y);
        }
        set
        {
            growth = -value.Sum;
            Follow();
            AnchoredPosition = new Vector2(value.Left, value.Bottom) + pivot * growth;
        }
    }

    /// <summary>
    /// Attaches the rectangle to one edge of its parent. The inset is its distance from that edge, the length
    /// its size in the same direction.
    /// </summary>
    public void SetInset(Edge edge, float inset, float length)
    {
        bool across = edge is Edge.Left or Edge.Right, far = edge is Edge.Right or Edge.Top;
        float at = far ? 1 : 0;
        var place = AnchoredPosition;
        if (across)
        {
            Anchors = new(anchors.Low with { X = at }, anchors.High with { X = at });
            Width = length;
            place.X = far ? -inset - length * (1 - pivot.X) : inset + length * pivot.X;
        }
        else
        {
            Anchors = new(anchors.Low with { Y = at }, anchors.High with { Y = at });
            Height = length;
            place.Y = far ? -inset - length * (1 - pivot.Y) : inset + length * pivot.Y;
        }
        AnchoredPosition = place;
    }

    /// <summary>
    /// Takes the size of another rectangle that has the same anchors. If both stretch with their parents, this one becomes larger
    /// or smaller than its parent by as much as the other. The position stays the same.
    /// </summary>
    public void TakeSize(Rect model)
    {
        growth = model.growth;
        Follow();
    }

    /// <summary>The area in the world, for a rectangle that is not turned.</summary>
    public ClipRect WorldArea
    {
        get
        {
            var corner = ToWorld(Corner);
            var extent = DirectionToWorld(size);
            return new(corner.X, corner.Y, extent.X, extent.Y);
        }
    }

    public Vector2 ToScreen(Vector2 place) => Vector2.Transform(place, World * CanvasView.Of(this));

    /// <summary>Turns a position on the screen into one within the rectangle.</summary>
    public Vector2 FromScreen(Vector2 place) =>
        Matrix3x2.Invert(World * CanvasView.Of(this), out var inverse) ? Vector2.Transform(place, inverse) : Vector2.Zero;
}

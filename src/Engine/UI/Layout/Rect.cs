using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.UI;

/// <summary>
/// The base of all controls: a rectangle that is anchored to the rectangle of its parent. Its position is the position of
/// its pivot. If the parent changes its size, the rectangle follows at once.
/// </summary>
public partial class Rect : Visual
{
    Anchors anchors = Anchors.Center;
    Vector2 pivot = new(0.5f), size, growth, anchorPoint;
    int parentsLayer;

    public Rect() { }

    public Rect(float width, float height) => Size = new(width, height);

    /// <summary>
    /// The part of the parent to which the rectangle is tied. If new anchors make the width or height stretch with the
    /// parent, it fills that part exactly. Set <see cref="Margins"/> afterwards to keep a distance from the edges.
    /// </summary>
    public Anchors Anchors
    {
        get => anchors;
        set
        {
            if (anchors == value) return;
            var place = AnchoredPosition;
            Hold(value.Span.X, anchors.Span.X, size.X, ref growth.X, ref place.X);
            Hold(value.Span.Y, anchors.Span.Y, size.Y, ref growth.Y, ref place.Y);
            anchors = value;
            Follow();
            AnchoredPosition = place;
        }
    }

    /// <summary>
    /// The point of the rectangle that lies at its position, 0..1 from the lower left. Changing it doesn't move a
    /// rectangle that stretches.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            var (place, shift, span) = (AnchoredPosition, (value - pivot) * growth, anchors.Span);
            pivot = value;
            Follow();
            AnchoredPosition = place + new Vector2(span.X == 0 ? 0 : shift.X, span.Y == 0 ? 0 : shift.Y);
            MoveChildren();
        }
    }

    public Vector2 Size
    {
        get => size;
        set
        {
            growth = value - anchors.Span * Room;
            Resize(value);
        }
    }

    public float Width { get => size.X; set => Size = size with { X = value }; }
    public float Height { get => size.Y; set => Size = size with { Y = value }; }

    /// <summary>The position relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => new Vector2(X, Y) - anchorPoint;
        set => Position = new(anchorPoint + value, Z);
    }

    /// <summary>The lower left corner, relative to the position.</summary>
    public Vector2 Corner => -pivot * size;

    /// <summary>Whether a touch here is caught or goes through to what lies behind.</summary>
    public bool CatchesTouches { get; set; }

    /// <summary>Raised when the size has changed, also while the tree is being built.</summary>
    public event Action? SizeChanged;

    protected virtual void OnSizeChanged() { }

    protected internal override bool FollowsCanvas => true;
    protected internal override void Draw(Painter painter) { }

    protected override void OnParentChanged()
    {
        if (Parent is Rect outer && Layer == parentsLayer && outer.Layer != Layer) TakeLayer(this, Layer, outer.Layer);
        Follow();
    }

    Vector2 Room => Parent is Rect outer ? outer.size : Vector2.Zero;

    /// <summary>Takes the place and size that the anchors give within the parent.</summary>
    void Follow()
    {
        var room = Room;
        var span = anchors.Span * room;
        var point = (Parent is Rect outer ? outer.Corner : Vector2.Zero) + anchors.Low * room + span * pivot;
        if (point != anchorPoint)
        {
            Position += new Vector3(point - anchorPoint, 0);
            anchorPoint = point;
        }
        Resize(span + growth);
    }

    void Resize(Vector2 value)
    {
        if (size == value) return;
        size = value;
        Picture.Changed();
        MoveChildren();
        OnSizeChanged();
        SizeChanged.Raise(this);
    }

    void MoveChildren()
    {
        for (int i = 0; i < Children.Count; i++) (Children[i] as Rect)?.Follow();
    }

    /// <summary>Controls lie on the layer of their parent, unless they were given one of their own.</summary>
    static void TakeLayer(SceneObject thing, int before, int layer)
    {
        if (thing.Layer != before) return;
        thing.Layer = layer;
        if (thing is Rect rect) rect.parentsLayer = layer;
        foreach (var child in thing.Children) TakeLayer(child, before, layer);
    }

    static void Hold(float span, float before, float size, ref float growth, ref float place)
    {
        if (span == 0) growth = size;
        else if (before == 0) growth = place = 0;
    }
}

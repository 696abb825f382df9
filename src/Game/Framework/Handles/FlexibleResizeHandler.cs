using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

public enum HandlerType { TopRight, Right, BottomRight, Bottom, BottomLeft, Left, TopLeft, Top }

/// <summary>
/// A handle that resizes its target from an edge or a corner. The opposite side stays in place. The target's parent has to fill a canvas that
/// is measured in screen units. The handle's object needs an <see cref="EventTrigger"/>.
/// </summary>
public sealed class FlexibleResizeHandler : Component, IStart
{
    public HandlerType Type;
    public Rect Target = null!;
    public Vector2 MinimumDimmensions = new(50), MaximumDimmensions = new(800);
    EventTrigger _eventTrigger = null!;

    public void Start()
    {
        _eventTrigger = Get<EventTrigger>()!;
        _eventTrigger.AddEventTrigger(OnDrag, PointerKind.Drag);
    }

    void OnDrag(PointerEvent e)
    {
        var (horizontal, vertical) = FixedEdges(Type);
        if (horizontal is { } side) Resize(side, Target.Width, e.Movement.X, MinimumDimmensions.X, MaximumDimmensions.X);
        if (vertical is { } end) Resize(end, Target.Height, e.Movement.Y, MinimumDimmensions.Y, MaximumDimmensions.Y);
    }

    void Resize(Edge fixedEdge, float length, float movement, float least, float most)
    {
        bool far = fixedEdge is Edge.Right or Edge.Top;
        Target.SetInset(fixedEdge, Inset(fixedEdge), Math.Clamp(far ? length - movement : length + movement, least, most));
    }

    /// <summary>The distance between an edge of the target and the same edge of the screen.</summary>
    float Inset(Edge edge)
    {
        var area = Target.WorldArea;
        return edge switch
        {
            Edge.Left => area.X,
            Edge.Right => Screen.Width - area.X - area.Width,
            Edge.Bottom => area.Y,
            _ => Screen.Height - area.Y - area.Height,
        };
    }

    static (Edge? Horizontal, Edge? Vertical) FixedEdges(HandlerType type) => type switch
    {
        HandlerType.TopRight => (Edge.Left, Edge.Bottom),
        HandlerType.Right => (Edge.Left, null),
        HandlerType.BottomRight => (Edge.Left, Edge.Top),
        HandlerType.Bottom => (null, Edge.Top),
        HandlerType.BottomLeft => (Edge.Right, Edge.Top),
        HandlerType.Left => (Edge.Right, null),
        HandlerType.TopLeft => (Edge.Right, Edge.Bottom),
        HandlerType.Top => (null, Edge.Bottom),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such handle"),
    };
}

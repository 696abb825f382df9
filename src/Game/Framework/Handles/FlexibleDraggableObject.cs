using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>A handle that moves its target with the pointer. Its object needs an <see cref="EventTrigger"/>.</summary>
public sealed class FlexibleDraggableObject : Component, IStart
{
    public SceneObject Target = null!;
    EventTrigger _eventTrigger = null!;

    public void Start()
    {
        _eventTrigger = Get<EventTrigger>()!;
        _eventTrigger.AddEventTrigger(OnDrag, PointerKind.Drag);
    }

    void OnDrag(PointerEvent e)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Target.Rotation));
        Target.Position += new Vector3(cos * e.Movement.X - sin * e.Movement.Y, sin * e.Movement.X + cos * e.Movement.Y, 0);
    }
}

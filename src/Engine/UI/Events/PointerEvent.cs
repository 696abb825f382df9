using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>
/// The kinds of pointer events. A Click comes right after the Up, on the same control. Leave and Return tell a pressed
/// control that the pointer has left it or come back. The beginning of a drag ends the press.
/// </summary>
public enum PointerKind : byte { Down, Up, Click, Leave, Return, DragBegin, Drag, DragEnd, Wheel }

/// <summary>
/// One event of the pointer. Position and movement are in units of the screen; the movement counts from the last
/// event of the same press.
/// </summary>
public readonly record struct PointerEvent(PointerKind Kind, Vector2 Position, Vector2 Movement = default);

/// <summary>
/// A control or component that takes pointer events of some kinds. An event goes to the front-most object under the pointer.
/// If nothing on that object takes its kind, it goes to the nearest ancestor where something does.
/// </summary>
public interface IPointerTaker
{
    bool Takes(PointerKind kind);

    /// <summary>
    /// Whether the control wants a drag that begins in this direction. If no control wants the drag, the nearest one that
    /// takes drags gets it.
    /// </summary>
    bool WantsDrag(Vector2 movement) => true;
    void OnPointer(in PointerEvent e);
}

public static class PointerKinds
{
    public static bool IsDrag(this PointerKind kind) => kind is PointerKind.DragBegin or PointerKind.Drag or PointerKind.DragEnd;
}

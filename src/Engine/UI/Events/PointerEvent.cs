using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>
/// The kinds of pointer events. A Click comes right after the Up, if the pointer is still on the control where it went
/// down. Leave and Return tell a pressed control that the pointer has left it or come back. The beginning of a drag ends
/// the press.
/// </summary>
public enum PointerKind : byte { Down, Up, Click, Leave, Return, DragBegin, Drag, DragEnd, Wheel }

/// <summary>
/// One event of the pointer. The position is in units of the screen. The movement is how far a drag has gone since its last
/// event or, for Wheel, how far the wheel was turned.
/// </summary>
public readonly record struct PointerEvent(PointerKind Kind, Vector2 Position, Vector2 Movement = default);

/// <summary>
/// A control or component that takes pointer events of some kinds. An event goes to the front-most control under the
/// pointer. If nothing on that control takes its kind, it goes to the nearest ancestor where something does. What follows a
/// press goes to the control that was pressed.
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

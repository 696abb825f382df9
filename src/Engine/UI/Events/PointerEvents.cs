using System.Numerics;
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>Turns the pointer's moves into events of controls.</summary>
static class PointerEvents
{
    /// <summary>A press that moves this far becomes a drag, if a control there takes drags.</summary>
    const float DragDistance = 10;

    static Vector2 pressedAt, last;
    static SceneObject? pressed, click, drag;
    static bool isHeld, isDragging, isInside;

    public static void Deliver(in InputEvent e)
    {
        if (e.Kind == InputKind.Wheel) Send(Taker(HitTest.At(Pointer.Position), PointerKind.Wheel), new(PointerKind.Wheel, Pointer.Position, e.Wheel));
        else if (e.Kind == InputKind.FocusLost) Cancel();
        else if (e.Button != 0) return;
        else if (e.Kind == InputKind.PointerDown) Press(e.Position);
        else if (e.Kind == InputKind.PointerMove && isHeld) Move(e.Position);
        else if (e.Kind == InputKind.PointerUp && isHeld) Release(e.Position);
    }

    static void Press(Vector2 place)
    {
        Cancel();
        isHeld = isInside = true;
        pressedAt = last = place;
        var hit = HitTest.At(place);
        bool isSecond = DoubleClick.IsSecond(place);
        // A double click may have opened a popup with a field in which the player can type at once.
        if (!isSecond) TextField.PointerWentDown(hit);
        drag = Taker(hit, PointerKind.Drag);
        if (hit?.GetUp<ScrollView>()?.Catch() == true || isSecond) return;
        pressed = Taker(hit, PointerKind.Up);
        click = Taker(hit, PointerKind.Click);
        Send(Taker(hit, PointerKind.Down), new(PointerKind.Down, place));
    }

    static void Move(Vector2 place)
    {
        if (!isDragging && drag != null && Vector2.Distance(place, pressedAt) >= DragDistance) BeginDrag(place);
        if (!isDragging)
        {
            Watch(place);
            return;
        }
        var movement = place - last;
        last = place;
        Send(drag, new(PointerKind.Drag, place, movement));
    }

    static void BeginDrag(Vector2 place)
    {
        var wasPressed = pressed;
        pressed = click = null;
        isDragging = true;
        drag = DragTaker(drag!, place - pressedAt);
        Send(wasPressed, new(PointerKind.Up, place));
        Send(drag, new(PointerKind.DragBegin, place, place - last));
    }

    /// <summary>Tells a pressed control when the pointer goes off it and comes back.</summary>
    static void Watch(Vector2 place)
    {
        if (pressed == null) return;
        bool inside = Taker(HitTest.At(place), PointerKind.Up) == pressed;
        if (inside == isInside) return;
        isInside = inside;
        Send(pressed, new(inside ? PointerKind.Return : PointerKind.Leave, place));
    }

    static void Release(Vector2 place)
    {
        var clicked = click != null && Taker(HitTest.At(place), PointerKind.Click) == click ? click : null;
        last = place;
        End(clicked);
    }

    /// <summary>
    /// Ends a press without a click. Called when the controls or the window no longer get events, or when another press begins
    /// before the release.
    /// </summary>
    public static void Cancel()
    {
        if (isHeld) End(null);
    }

    static void End(SceneObject? clicked)
    {
        var (wasPressed, wasDragged) = (pressed, isDragging ? drag : null);
        Forget();
        Send(wasPressed, new(PointerKind.Up, last));
        Send(clicked, new(PointerKind.Click, last));
        Send(wasDragged, new(PointerKind.DragEnd, last));
    }

    public static void Reset()
    {
        Forget();
        isInside = false;
        pressedAt = last = default;
    }

    static void Forget()
    {
        isHeld = isDragging = false;
        pressed = click = drag = null;
    }

    /// <summary>Sends an event to an object and its components. Those that don't take this kind of event are skipped.</summary>
    static void Send(SceneObject? target, in PointerEvent e)
    {
        if (target is not { IsRunning: true }) return;
        if (target is IPointerTaker self && self.Takes(e.Kind)) Hand(self, e);
        for (int i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is { IsActive: true } and IPointerTaker taker && taker.Takes(e.Kind)) Hand(taker, e);
    }

    static void Hand(IPointerTaker taker, in PointerEvent e)
    {
        try { taker.OnPointer(e); }
        catch (Exception error) { Log.Exception(error, $"{e.Kind} on {taker}"); }
    }

    /// <summary>
    /// Finds the control that a drag is for: the nearest that wants its direction. So a list that scrolls up and down
    /// leaves a sideways drag to the pages around it.
    /// </summary>
    static SceneObject DragTaker(SceneObject nearest, Vector2 movement)
    {
        for (var from = nearest; from != null; from = Taker(from.Parent, PointerKind.Drag))
        {
            if (from is IPointerTaker self && self.Takes(PointerKind.Drag) && self.WantsDrag(movement)) return from;
            foreach (var component in from.Components)
                if (component.IsActive && component is IPointerTaker taker && taker.Takes(PointerKind.Drag) && taker.WantsDrag(movement)) return from;
        }
        return nearest;
    }

    static SceneObject? Taker(SceneObject? from, PointerKind kind)
    {
        for (; from != null; from = from.Parent)
        {
            if (from is IPointerTaker self && self.Takes(kind)) return from;
            foreach (var component in from.Components)
                if (component.IsActive && component is IPointerTaker taker && taker.Takes(kind)) return from;
        }
        return null;
    }
}

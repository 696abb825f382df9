/*
 * Mirrors a scroll view's position in a handle and writes drags back to it. The position is kept
 * in the view: OnPointer turns a touch into a share of the handle's travel and sets Value, which
 * moves the content. Follow reads the view again to place the handle, so it also shows scrolling
 * done elsewhere.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Shows how far a scroll view is scrolled, and scrolls it when dragged. Hidden while all of the content fits.</summary>
public sealed class ScrollBar : Rect, IPointerTaker
{
    internal static readonly List<ScrollBar> Running = [];

    readonly ScrollView view;
    readonly Panel track, handle;
    float grip;

    public ScrollBar(ScrollView view, float length, float thickness = 22)
        : base(view.Vertical ? thickness : length, view.Vertical ? length : thickness)
    {
        this.view = view;
        Children.Add(track = new(Look.Groove, 0, 0) { Anchors = Anchors.Fill });
        track.Children.Add(handle = new(Look.Orange, 0, 0) { CatchesTouches = false });
    }

    float Length => view.Vertical ? Height : Width;
    /// <summary>
    /// At least 44 units, so that very long content still leaves a handle to grab.
    /// </summary>
    float HandleLength => Math.Max(Length * (view.Vertical ? view.ShownShare.Y : view.ShownShare.X), 44);

    /// <summary>The scroll position, 0 to 1 from the lower or left end.</summary>
    public float Value
    {
        get => view.Vertical ? view.VerticalPosition : view.HorizontalPosition;
        set
        {
            value = Math.Clamp(value, 0, 1);
            // Left-over speed would otherwise carry the content on from its new place.
            view.StopMotion();
            if (view.Vertical) view.VerticalPosition = value;
            else view.HorizontalPosition = value;
        }
    }

    public bool Takes(PointerKind kind) => kind == PointerKind.Down || kind.IsDrag();

    public void OnPointer(in PointerEvent e)
    {
        var place = FromScreen(e.Position) - Corner;
        // With a length of 400 and a handle of 100, a touch at 200 gives (200 - 50) / 300 = 0.5.
        float share = ((view.Vertical ? place.Y : place.X) - HandleLength / 2) / Math.Max(1, Length - HandleLength);
        // A touch on the handle keeps its distance from the handle's middle, so the handle doesn't
        // jump. Elsewhere the handle centres on the touch.
        if (e.Kind == PointerKind.Down) grip = Math.Abs(share - Value) * (Length - HandleLength) < HandleLength / 2 ? share - Value : 0;
        if (e.Kind is PointerKind.Down or PointerKind.Drag) Value = share - grip;
    }

    protected override void OnRunningChanged()
    {
        if (IsRunning) Running.Add(this);
        else Running.Remove(this);
    }

    internal void Follow()
    {
        float share = view.Vertical ? view.ShownShare.Y : view.ShownShare.X;
        track.Active = share < 1;
        // Counted from the middle: 300 units of travel give -150 to 150.
        float at = (Value - 0.5f) * (Length - HandleLength);
        handle.Size = view.Vertical ? new(Width, HandleLength) : new(HandleLength, Height);
        handle.AnchoredPosition = view.Vertical ? new Vector2(0, at) : new(at, 0);
    }
}

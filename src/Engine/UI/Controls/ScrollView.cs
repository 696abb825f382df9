using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>
/// Shows a part of content that is too large to be seen at once. The content follows the finger, glides on when released, and
/// springs back from its ends. It moves before the updates of a frame, so they already see its new position.
/// </summary>
public partial class ScrollView : Rect, IPointerTaker
{
    const float KeptPerSecond = 0.135f, WheelStep = 90, ShadowRoom = 14, PlainSpeed = 100;

    internal static readonly List<ScrollView> Running = [];

    Vector2 grip, finger, before;

    public ScrollView(float width, float height, bool horizontal = false) : base(width, height)
    {
        Horizontal = horizontal;
        Vertical = !horizontal;
        Children.Add(Viewport = new()
        {
            Name = "Viewport",
            Anchors = Anchors.Fill,
            CatchesTouches = true,
            Components = { new ClipArea { Beyond = horizontal ? new(0, ShadowRoom) : new(ShadowRoom, 0) } },
        });
        Viewport.Children.Add(Content = new()
        {
            Name = "Content",
            Anchors = horizontal ? Anchors.LeftEdge : Anchors.TopEdge,
            Pivot = horizontal ? new(0, 0.5f) : new(0.5f, 1),
        });
    }

    public Rect Viewport { get; }
    public Rect Content { get; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }

    /// <summary>Whether a finger is dragging the content.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>How fast the content moves, in units a second.</summary>
    public Vector2 Velocity { get; set; }

    public void StopMotion() => Velocity = Vector2.Zero;

    /// <summary>
    /// Moves the content, even while a finger holds it. After rows were added above the part in view, this
    /// keeps that part in its place.
    /// </summary>
    public void Shift(Vector2 way)
    {
        Place += way;
        before += way;
        grip = Place - finger;
    }

    /// <summary>
    /// Stops the content when a finger touches it. True if the content was moving fast: then the touch was meant to
    /// stop it, not to press a control.
    /// </summary>
    internal bool Catch()
    {
        bool wasMoving = Velocity.Length() > PlainSpeed;
        StopMotion();
        return wasMoving;
    }

    public bool Takes(PointerKind kind) => kind.IsDrag() || kind == PointerKind.Wheel;

    public bool WantsDrag(Vector2 movement) => Math.Abs(movement.X) > Math.Abs(movement.Y) ? Horizontal : Vertical;

    public void OnPointer(in PointerEvent e)
    {
        switch (e.Kind)
        {
            case PointerKind.DragBegin:
                IsHeld = true;
                before = Place;
                finger = Viewport.FromScreen(e.Position);
                grip = Place - finger;
                StopMotion();
                break;
            case PointerKind.Drag when IsHeld:
                finger = Viewport.FromScreen(e.Position);
                Place = Pull(grip + finger);
                break;
            case PointerKind.DragEnd:
                IsHeld = false;
                break;
            case PointerKind.Wheel:
                StopMotion();
                Place -= (Vertical ? new Vector2(0, e.Movement.Y) : new(e.Movement.Y, 0)) * WheelStep;
                Place += Excess();
                break;
        }
    }

    /// <summary>Moves the content on; called once a frame, after the events.</summary>
    internal void Glide()
    {
        FadeEnds();
        float time = Time.UnscaledDelta;
        if (time <= 0) return;
        if (IsHeld)
        {
            var speed = (Place - before) / time;
            Velocity = Vector2.Lerp(Velocity, speed, Math.Min(1, time * 15));
            before = Place;
            return;
        }
        var excess = Excess();
        if (excess == Vector2.Zero && Velocity == Vector2.Zero) return;
        Velocity = new(Slow(Velocity.X, excess.X, time), Slow(Velocity.Y, excess.Y, time));
        Place += Velocity * time + excess * (1 - MathF.Exp(-14 * time));
        excess = Excess();
        if (excess.Length() < 0.5f) Place += excess;
    }

    protected override void OnRunningChanged()
    {
        IsHeld = false;
        StopMotion();
        if (IsRunning) Running.Add(this);
        else Running.Remove(this);
    }

    static float Slow(float speed, float excess, float time)
    {
        speed *= excess == 0 ? MathF.Pow(KeptPerSecond, time) : MathF.Exp(-18 * time);
        return Math.Abs(speed) < 5 ? 0 : speed;
    }

    /// <summary>Where the content goes when a finger drags it. Beyond an end it follows ever more slowly.</summary>
    Vector2 Pull(Vector2 wanted)
    {
        Place = wanted;
        var excess = Excess();
        return wanted + excess - new Vector2(Give(excess.X, Viewport.Width), Give(excess.Y, Viewport.Height));
    }

    static float Give(float excess, float room) => excess == 0 ? 0 : MathF.Sign(excess) * (1 - 1 / (Math.Abs(excess) * 0.55f / room + 1)) * room;
}

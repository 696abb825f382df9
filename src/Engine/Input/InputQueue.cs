namespace Velmorra.Engine.Input;

/// <summary>
/// Input that waits for the next frame. Each frame takes what has arrived, but a press and its release are always in
/// different frames, so that code which polls sees both.
/// </summary>
public static class InputQueue
{
    static readonly Queue<InputEvent> waiting = new();

    /// <summary>The events of this frame, in order.</summary>
    public static List<InputEvent> Current { get; } = [];

    /// <summary>Called by the platform, or by a test that plays the user.</summary>
    public static void Add(in InputEvent e) => waiting.Enqueue(e);

    public static void Press(float x, float y) => Add(new(InputKind.PointerDown, new(x, y)));
    public static void MoveTo(float x, float y) => Add(new(InputKind.PointerMove, new(x, y)));
    public static void Release(float x, float y) => Add(new(InputKind.PointerUp, new(x, y)));
    public static void Tap(Key key)
    {
        Add(new(InputKind.KeyDown, Key: key));
        Add(new(InputKind.KeyUp, Key: key));
    }

    internal static void Deliver()
    {
        Current.Clear();
        Pointer.BeginFrame();
        Keys.BeginFrame();
        while (waiting.TryPeek(out var next))
        {
            bool breaks = next.Kind switch
            {
                InputKind.PointerUp => Pointer.WentDown(next.Button),
                InputKind.PointerDown => Pointer.WentUp(next.Button),
                InputKind.KeyUp => Keys.WentDown(next.Key),
                InputKind.KeyDown => Keys.WentUp(next.Key),
                _ => false,
            };
            if (breaks) return;
            waiting.Dequeue();
            Current.Add(next);
            Pointer.Apply(next);
            Keys.Apply(next);
        }
    }

    internal static void Reset()
    {
        waiting.Clear();
        Current.Clear();
        Pointer.Reset();
        Keys.Reset();
    }
}

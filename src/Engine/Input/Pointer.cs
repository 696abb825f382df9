using System.Numerics;

namespace Velmorra.Engine.Input;

/// <summary>The mouse or the first finger, for code that polls. Button 0 is the primary mouse button and the finger.</summary>
public static class Pointer
{
    static int held, down, up;
    static long touched;

    public static Vector2 Position { get; private set; }

    /// <summary>Where the last press was. By the end of the frame, the pointer may have moved on.</summary>
    public static Vector2 PressPlace { get; private set; }

    public static bool IsHeld(int button = 0) => (held & 1 << button) != 0;
    public static bool WentDown(int button = 0) => (down & 1 << button) != 0;
    public static bool WentUp(int button = 0) => (up & 1 << button) != 0;

    /// <summary>Seconds since a button was last pressed or released, whatever the time scale of the game.</summary>
    public static float Rest => Ticks.ToSeconds(Time.UnscaledTicks - touched);

    internal static void BeginFrame() => down = up = 0;

    internal static void Apply(in InputEvent e)
    {
        if (e.Kind > InputKind.PointerUp) return;
        Position = e.Position;
        if (e.Kind == InputKind.PointerMove) return;
        touched = Time.UnscaledTicks;
        int bit = 1 << e.Button;
        if (e.Kind == InputKind.PointerDown)
        {
            held |= bit;
            down |= bit;
            PressPlace = e.Position;
        }
        else
        {
            held &= ~bit;
            up |= bit;
        }
    }

    internal static void Reset()
    {
        held = down = up = 0;
        touched = 0;
        Position = PressPlace = default;
    }
}

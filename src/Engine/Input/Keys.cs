namespace Velmorra.Engine.Input;

/// <summary>The keyboard, for code that polls. Escape is the back key.</summary>
public static class Keys
{
    static ulong held, down, up;

    public static bool WentDown(Key key) => (down & 1UL << (int)key) != 0;
    public static bool WentUp(Key key) => (up & 1UL << (int)key) != 0;

    internal static void BeginFrame() => down = up = 0;

    /// <summary>Marks a key press as handled by a control, so that no other code reacts to it.</summary>
    internal static void Take(Key key) => down &= ~(1UL << (int)key);

    internal static void Apply(in InputEvent e)
    {
        ulong bit = 1UL << (int)e.Key;
        if (e.Kind == InputKind.KeyDown)
        {
            if ((held & bit) == 0) down |= bit;
            held |= bit;
        }
        else if (e.Kind == InputKind.KeyUp)
        {
            held &= ~bit;
            up |= bit;
        }
    }

    internal static void Reset() => held = down = up = 0;
}

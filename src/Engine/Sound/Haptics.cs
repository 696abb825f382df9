namespace Velmorra.Engine.Sound;

/// <summary>Taps that the player feels, where a device can give them.</summary>
public static class Haptics
{
    static Haptics() => GameLoop.OnReset(Reset);

    /// <summary>None on a desktop.</summary>
    public static IHaptics? Device { get; set; }

    public static bool Enabled { get; set; } = true;

    public static void Play(Haptic haptic)
    {
        if (Enabled) Device?.Play(haptic);
    }

    public static void Reset()
    {
        Device = null;
        Enabled = true;
    }
}

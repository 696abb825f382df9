namespace Velmorra.Engine.Sound;

/// <summary>Short vibrations that the player feels, on devices that can vibrate.</summary>
public static class Haptics
{
    static Haptics() => GameLoop.OnReset(Reset);

    /// <summary>The device that vibrates. Null on a desktop, which can't.</summary>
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

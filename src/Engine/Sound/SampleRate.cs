namespace Velmorra.Engine.Sound;

/// <summary>
/// All sound is generated and mixed as 48 kHz stereo: left, right, left, right ... An audio frame is one sample for each side.
/// </summary>
public static class SampleRate
{
    public const int Hertz = 48000;
    public const int Channels = 2;

    public static int Frames(float seconds) => (int)(seconds * Hertz);
}

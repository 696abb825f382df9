namespace Velmorra.Engine.Sound;

/// <summary>Everything is made and mixed as 48 kHz stereo: left, right, left, right ...</summary>
public static class SampleRate
{
    public const int Hertz = 48000;
    public const int Channels = 2;

    public static int Frames(float seconds) => (int)(seconds * Hertz);
}

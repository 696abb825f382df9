using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmorra.Engine.Sound;

/// <summary>Mixes, cuts and fades finished sounds, whose samples are left and right in turn.</summary>
static class Samples
{
    /// <summary>Adds a sound to a mix. Whatever reaches beyond the end of the mix is cut off.</summary>
    public static void Add(ReadOnlySpan<float> sound, Span<float> sum, float gain, float pan = 0)
    {
        sound = sound[..Math.Min(sound.Length, sum.Length)];
        float left = gain * Math.Min(1, 1 - pan), right = gain * Math.Min(1, 1 + pan);
        Span<float> sides = stackalloc float[Vector<float>.Count];
        for (int i = 0; i < sides.Length; i++) sides[i] = i % SampleRate.Channels == 0 ? left : right;
        var both = new Vector<float>(sides);
        var from = MemoryMarshal.Cast<float, Vector<float>>(sound);
        var to = MemoryMarshal.Cast<float, Vector<float>>(sum);
        for (int i = 0; i < from.Length; i++) to[i] += both * from[i];
        for (int i = from.Length * sides.Length; i < sound.Length; i++) sum[i] += sides[i % SampleRate.Channels] * sound[i];
    }

    /// <summary>
    /// Copies a sound, but stops it after this many audio frames with a short fade-out, like a string that is damped by hand.
    /// </summary>
    public static Tape Stop(ReadOnlySpan<float> sound, int frames)
    {
        const float Fade = 0.05f;
        int length = Math.Min(sound.Length, SampleRate.Channels * (frames + SampleRate.Frames(Fade)));
        var stopped = new Tape(length);
        sound[..length].CopyTo(stopped.Stereo);
        if (length < sound.Length) End(stopped.Stereo, Fade);
        return stopped;
    }

    /// <summary>Changes the gain smoothly: each of these gains is reached this many samples after the one before it.</summary>
    public static void Scale(Span<float> sound, ReadOnlySpan<float> gains, int step)
    {
        for (int from = 0, i = 0; from < sound.Length; from += step, i++)
        {
            float gain = gains[i], change = (gains[i + 1] - gain) / step;
            foreach (ref float sample in sound[from..Math.Min(from + step, sound.Length)]) sample *= gain += change;
        }
    }

    /// <summary>Fades out the last seconds of a sound.</summary>
    public static void End(Span<float> sound, float seconds)
    {
        int fade = Math.Min(sound.Length, SampleRate.Channels * SampleRate.Frames(seconds));
        for (int i = 1; i <= fade; i++) sound[^i] *= (float)i / fade;
    }

    /// <summary>Turns finished samples into 16 bits, which saves memory.</summary>
    public static short[] Pack(ReadOnlySpan<float> sound)
    {
        var packed = new short[sound.Length];
        for (int i = 0; i < packed.Length; i++) packed[i] = (short)MathF.Round(Math.Clamp(sound[i], -1, 1) * short.MaxValue);
        return packed;
    }

    public static float[] Unpack(short[] packed) => Array.ConvertAll(packed, sample => (float)sample / short.MaxValue);
}

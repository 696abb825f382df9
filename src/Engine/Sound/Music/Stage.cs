using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmorra.Engine.Sound;

/// <summary>Where all parts of a song come together, and the room around it.</summary>
sealed class Stage(int frames)
{
    const float RoomSeconds = 1.6f;

    /// <summary>What is stopped before it has died away.</summary>
    const float DampSeconds = 0.05f;

    readonly float[] echo = new float[SampleRate.Channels * frames];

    /// <summary>Left and right in turn.</summary>
    public float[] Stereo { get; } = new float[SampleRate.Channels * frames];

    public int Frames => frames;

    /// <param name="most">Frames after which it is stopped.</param>
    public void Add(float[] sound, int frame, float gain, Song.Part part, int most = int.MaxValue)
    {
        if (most < sound.Length / SampleRate.Channels) sound = Damp(sound, most);
        int place = SampleRate.Channels * frame;
        float left = gain * Math.Min(1, 1 - part.Pan), right = gain * Math.Min(1, 1 + part.Pan), send = gain * part.Room;
        Add(sound, Stereo.AsSpan(place), left, right);
        if (send > 0) Add(sound, echo.AsSpan(place), send, send);
    }

    /// <summary>Stops a sound after so many frames.</summary>
    public static float[] Damp(float[] sound, int frames)
    {
        int end = SampleRate.Channels * frames, fade = SampleRate.Channels * SampleRate.Frames(DampSeconds);
        float[] damped = sound[..Math.Min(sound.Length, end + fade)];
        for (int i = end; i < damped.Length; i++) damped[i] *= 1 - (float)(i - end) / fade;
        return damped;
    }

    public static void Add(ReadOnlySpan<float> sound, Span<float> sum, float left, float right)
    {
        sound = sound[..Math.Min(sound.Length, sum.Length)];
        Span<float> gains = stackalloc float[Vector<float>.Count];
        for (int i = 0; i < gains.Length; i++) gains[i] = i % SampleRate.Channels == 0 ? left : right;
        var gain = new Vector<float>(gains);
        var from = MemoryMarshal.Cast<float, Vector<float>>(sound);
        var to = MemoryMarshal.Cast<float, Vector<float>>(sum);
        for (int i = 0; i < from.Length; i++) to[i] += gain * from[i];
        for (int i = from.Length * gains.Length; i < sound.Length; i++) sum[i] += (i % SampleRate.Channels == 0 ? left : right) * sound[i];
    }

    public void AddRoom()
    {
        var room = new Room(RoomSeconds);
        for (int i = 0; i < echo.Length; i += SampleRate.Channels)
        {
            var (left, right) = room.Next(0.5f * (echo[i] + echo[i + 1]));
            Stereo[i] += left;
            Stereo[i + 1] += right;
        }
    }

    /// <summary>
    /// Brings quiet sections nearer to loud ones, as a hand at the fader does, so that all of them are heard over a game.
    /// </summary>
    public void Level()
    {
        const float Strength = 0.7f, Most = 2.2f, Memory = 1.2f, Quietest = 0.001f;
        int block = SampleRate.Channels * SampleRate.Frames(0.05f);
        float usual = 0, power = 0, gain = 1;
        foreach (float sample in Stereo) usual += sample * sample / Stereo.Length;
        power = usual;
        for (int i = 0; i < Stereo.Length; i += block)
        {
            var part = Stereo.AsSpan(i, Math.Min(block, Stereo.Length - i));
            float now = 0;
            foreach (float sample in part) now += sample * sample / part.Length;
            power += (now - power) * 0.05f / Memory;
            float wanted = Math.Clamp(MathF.Pow(usual / (power + Quietest * usual), Strength / 2), 1 / Most, Most);
            float step = (wanted - gain) / part.Length;
            foreach (ref float sample in part) sample *= gain += step;
        }
    }

    /// <summary>Lifts what lies above the voices: bells, plucks and brushes.</summary>
    public void AddAir()
    {
        const float Border = 3500, Follow = MathF.Tau * Border / SampleRate.Hertz / (1 + MathF.Tau * Border / SampleRate.Hertz), Lift = 0.6f;
        float left = 0, right = 0;
        for (int i = 0; i < Stereo.Length; i += SampleRate.Channels)
        {
            left += Follow * (Stereo[i] - left);
            right += Follow * (Stereo[i + 1] - right);
            Stereo[i] += Lift * (Stereo[i] - left);
            Stereo[i + 1] += Lift * (Stereo[i + 1] - right);
        }
    }
}

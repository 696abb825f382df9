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
        if (most < sound.Length / SampleRate.Channels) sound = Damp(sound, SampleRate.Channels * most);
        int place = SampleRate.Channels * frame, length = Math.Min(sound.Length, Stereo.Length - place);
        float left = gain * Math.Min(1, 1 - part.Pan), right = gain * Math.Min(1, 1 + part.Pan), send = gain * part.Room;
        Add(sound.AsSpan(0, length), Stereo.AsSpan(place, length), left, right);
        if (send > 0) Add(sound.AsSpan(0, length), echo.AsSpan(place, length), send, send);
    }

    static float[] Damp(float[] sound, int most)
    {
        int fade = SampleRate.Channels * SampleRate.Frames(DampSeconds);
        float[] damped = sound[..Math.Min(sound.Length, most + fade)];
        for (int i = most; i < damped.Length; i++) damped[i] *= 1 - (float)(i - most) / fade;
        return damped;
    }

    static void Add(Span<float> sound, Span<float> sum, float left, float right)
    {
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

using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Velmorra.Engine.Sound;

/// <summary>The course of loudness: a rise, a while at full level, then dying away by 60 dB. In seconds.</summary>
struct Envelope()
{
    public float Attack = 0.001f;
    public float Hold;
    public float Decay = 0.2f;

    /// <summary>In music, stay at full level as long as the note is written.</summary>
    public bool HoldsNote;

    /// <summary>What is struck or plucked dies sooner the higher it is.</summary>
    public readonly Envelope At(float ratio) => HoldsNote || ratio <= 1 ? this : this with { Decay = Decay / MathF.Sqrt(ratio) };

    public readonly float Seconds(float note) => Attack + Held(note) + Decay;

    public readonly void Shape(Span<float> samples, float note)
    {
        int rise = SampleRate.Frames(Attack);
        for (int i = 0; i < rise && i < samples.Length; i++) samples[i] *= (float)i / rise;

        // Falls to this, then the rest is taken off evenly, so that it ends in true silence.
        const float Silence = 0.001f;
        int fall = Math.Max(1, SampleRate.Frames(Decay));
        float factor = MathF.Pow(Silence, 1f / fall);
        var falling = samples[Math.Min(samples.Length, rise + SampleRate.Frames(Held(note)))..];

        // Eight samples at a time, each with its own share of the fall.
        var gains = Vector256.Create([.. Enumerable.Range(0, Vector256<float>.Count).Select(i => MathF.Pow(factor, i))]);
        float further = MathF.Pow(factor, Vector256<float>.Count);
        var eights = MemoryMarshal.Cast<float, Vector256<float>>(falling);
        foreach (ref var eight in eights)
        {
            eight *= Vector256.Max(Vector256<float>.Zero, gains - Vector256.Create(Silence));
            gains *= further;
        }
        for (int i = eights.Length * Vector256<float>.Count; i < falling.Length; i++)
            falling[i] *= Math.Max(0, gains[i % Vector256<float>.Count] - Silence);
    }

    readonly float Held(float note) => HoldsNote ? Math.Max(Hold, note - Attack) : Hold;
}

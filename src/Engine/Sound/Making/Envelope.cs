using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Velmorra.Engine.Sound;

/// <summary>
/// How the gain of a note changes: it rises (attack), stays at full level (hold), and falls by 60 dB (decay). All in seconds.
/// </summary>
struct Envelope()
{
    public float Attack = 0.001f;
    public float Hold;
    public float Decay = 0.2f;

    /// <summary>Whether the hold lasts as long as the note is written in music, as for a flute.</summary>
    public bool HoldsNote;

    /// <summary>
    /// The envelope of a note whose frequency is higher by this ratio. What is struck or plucked dies away sooner the higher it is.
    /// </summary>
    public readonly Envelope At(float ratio) => HoldsNote || ratio <= 1 ? this : this with { Decay = Decay / MathF.Sqrt(ratio) };

    public readonly float Seconds(float note) => Attack + Held(note) + Decay;

    public readonly void Shape(Span<float> samples, float note)
    {
        int rise = SampleRate.Frames(Attack);
        for (int i = 0; i < rise && i < samples.Length; i++) samples[i] *= (float)i / rise;

        // The decay falls to this gain, which is then subtracted from the whole decay, so that it ends in true silence.
        const float Silence = 0.001f;
        int fall = Math.Max(1, SampleRate.Frames(Decay));
        float factor = MathF.Pow(Silence, 1f / fall);
        var falling = samples[Math.Min(samples.Length, rise + SampleRate.Frames(Held(note)))..];

        // Scales eight samples at a time, each by its own gain.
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

namespace Velmorra.Engine.Sound;

/// <summary>The course of loudness: a rise, a while at full level, then dying away by 60 dB. In seconds.</summary>
struct Envelope()
{
    public float Attack = 0.001f;
    public float Hold;
    public float Decay = 0.2f;

    /// <summary>In music, stay at full level as long as the note is written.</summary>
    public bool HoldsNote;

    public readonly float Seconds(float note) => Attack + Held(note) + Decay;

    public readonly void Shape(Span<float> samples, float note)
    {
        int rise = SampleRate.Frames(Attack);
        for (int i = 0; i < rise && i < samples.Length; i++) samples[i] *= (float)i / rise;

        // Falls to this, then the rest is taken off evenly, so that it ends in true silence.
        const float Silence = 0.001f;
        int fall = Math.Max(1, SampleRate.Frames(Decay));
        float factor = MathF.Pow(Silence, 1f / fall);
        float gain = 1f;
        for (int i = rise + SampleRate.Frames(Held(note)); i < samples.Length; i++)
        {
            samples[i] *= Math.Max(0, gain - Silence);
            gain *= factor;
        }
    }

    readonly float Held(float note) => HoldsNote ? Math.Max(Hold, note - Attack) : Hold;
}

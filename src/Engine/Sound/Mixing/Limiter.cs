namespace Velmorra.Engine.Sound;

/// <summary>Turns the whole mix down as soon as it would clip, and slowly up again.</summary>
struct Limiter()
{
    const float Ceiling = 0.92f;
    static readonly float recovery = 1f / SampleRate.Frames(0.08f);

    float gain = 1;

    public void Apply(Span<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            float peak = Math.Max(MathF.Abs(stereo[i]), MathF.Abs(stereo[i + 1]));
            gain += (1 - gain) * recovery;
            if (peak * gain > Ceiling) gain = Ceiling / peak;
            stereo[i] *= gain;
            stereo[i + 1] *= gain;
        }
    }
}

using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>A plucked string: a short impulse circulates in a delay line and is smoothed on each round.</summary>
sealed class PluckLayer : Layer
{
    readonly float hertz;
    float brightness = 0.5f;

    public PluckLayer(Words words) => (hertz, _) = words.Glide();

    protected override bool ReadOption(string option, Words words)
    {
        if (option != "bright") return base.ReadOption(option, words);
        brightness = words.Number("brightness", 0.01f, 1);
        return true;
    }

    protected override void Fill(Span<float> samples, float ratio, float decay, float force, SubtractiveRandom random)
    {
        // The smoothing delays the wave by half a sample.
        float turn = SampleRate.Hertz / (hertz * ratio) - 0.5f;
        int whole = (int)turn;
        float part = turn - whole;
        float finger = 0f, bright = Math.Min(1, brightness * force * (0.9f + 0.2f * (float)random.NextDouble()));
        float Neighbour(Span<float> all, int at) => at < 0 ? 0 : all[at];

        for (int i = 0; i < samples.Length; i++)
        {
            if (i <= whole)
            {
                // The string is plucked at a fifth of its length, with a little noise from the fingernail.
                float push = (i < whole / 5 ? 0.8f : -0.2f) + 0.2f * ((float)random.NextDouble() - 0.5f);
                finger += bright * (push - finger);
                samples[i] = finger;
                continue;
            }
            float newer = Neighbour(samples, i - whole) + Neighbour(samples, i - whole - 1);
            float older = Neighbour(samples, i - whole - 1) + Neighbour(samples, i - whole - 2);
            samples[i] = 0.4985f * (newer + part * (older - newer));
        }
    }
}

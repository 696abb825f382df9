using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

enum Wave { Sine, Triangle, Saw }

/// <summary>
/// An oscillator. Its pitch may glide or have vibrato, and a second oscillator may modulate it, as in bells and electric pianos.
/// </summary>
sealed class ToneLayer : Layer
{
    readonly Wave wave;
    readonly float from, to;
    float glide;
    float vibratoRate, vibratoDepth, vibratoRise;
    float colourRatio, colourDepth;
    float breath;

    public ToneLayer(Words words)
    {
        wave = words.Choice<Wave>("the wave");
        (from, to) = words.Glide();
    }

    protected override bool ReadOption(string option, Words words)
    {
        switch (option)
        {
            case "glide": glide = words.Seconds("glide"); break;
            case "vibrato":
                vibratoRate = words.Number("vibrato in Hz", 0, 40);
                vibratoDepth = words.Number("vibrato in semitones", 0, 12);
                break;
            case "late": vibratoRise = words.Seconds("time until the vibrato is there"); break;
            case "colour":
                colourRatio = words.Number("colour's pitch", 0.1f, 30);
                colourDepth = words.Number("colour's depth", 0, 20);
                break;
            case "breath": breath = words.Number("unsteadiness of the breath", 0, 1); break;
            default: return base.ReadOption(option, words);
        }
        return true;
    }

    protected override void Fill(Span<float> samples, float ratio, float decay, float force, SubtractiveRandom random)
    {
        const int Chunk = 16;
        float step = from * ratio / SampleRate.Hertz;
        float last = to * ratio / SampleRate.Hertz;
        int frames = glide > 0 ? SampleRate.Frames(glide) : samples.Length;
        float bend = MathF.Pow(last / step, (float)Chunk / Math.Max(Chunk, frames));
        float colour = colourDepth * force;
        float dim = MathF.Pow(0.03f, Chunk / (decay * SampleRate.Hertz + 1));
        float phase = 0, colourPhase = 0;
        var lungs = new Breath(breath, random);
        for (int chunk = 0; chunk < samples.Length; chunk += Chunk)
        {
            float seconds = (float)chunk / SampleRate.Hertz;
            float now = vibratoDepth == 0 ? step
                : step * Pitch.Ratio(vibratoDepth * Math.Min(1, (seconds + 0.001f) / (vibratoRise + 0.001f)) * MathF.Sin(MathF.Tau * vibratoRate * seconds));
            float loudness = lungs.Next();
            foreach (ref float sample in samples[chunk..Math.Min(chunk + Chunk, samples.Length)])
            {
                float bent = phase;
                if (colour != 0)
                {
                    bent += colour / MathF.Tau * Sine(colourPhase);
                    bent -= MathF.Floor(bent);
                    colourPhase += now * colourRatio;
                    colourPhase -= MathF.Floor(colourPhase);
                }
                sample = loudness * Shape(bent, now);
                phase += now;
                if (phase >= 1) phase--;
            }
            colour *= dim;
            step = chunk + Chunk < frames ? step * bend : last;
        }
    }

    float Shape(float phase, float step) => wave switch
    {
        Wave.Sine => Sine(phase),
        Wave.Triangle => 4 * Fold(phase),
        _ => 2 * phase - 1 - RoundedJump(phase, step),
    };

    /// <summary>
    /// An approximate sine of a phase between 0 and 1: several times faster than the exact one, with an error that can't be heard.
    /// </summary>
    static float Sine(float phase)
    {
        float x = Fold(phase);
        float square = x * x;
        return x * (6.2831853f + square * (-41.341702f + square * (81.605249f + square * -74.137f)));
    }

    /// <summary>Turns a phase between 0 and 1 into a triangle wave between -0.25 and 0.25.</summary>
    static float Fold(float phase) => 0.25f - MathF.Abs(phase < 0.75f ? phase - 0.25f : phase - 1.25f);

    /// <summary>
    /// Rounds off the jump of a saw wave. A sharp jump contains frequencies too high for the sample rate, which would be heard as a rasp.
    /// </summary>
    static float RoundedJump(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step - 1;
            return -t * t;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step + 1;
            return t * t;
        }
        return 0;
    }
}

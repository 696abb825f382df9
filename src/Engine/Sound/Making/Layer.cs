/*
 * Turns one line of a sound recipe into a layer, then mixes that layer into a stereo buffer for
 * each stroke. Reading picks the subclass by keyword, lets its constructor take the fixed words,
 * and treats the rest as options. For each repeat, rendering has the subclass fill a mono buffer,
 * softens and shapes it, and adds it to what the stereo buffer already holds. The fields are set
 * only while reading; rendering leaves them as they are.
 */
using System.Buffers;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>
/// A layer that generates its own tone. Each kind of layer makes the raw tone; the options that all kinds share, such as envelope, pan
/// and repeats, are read and applied here.
/// </summary>
abstract class Layer : ILayer
{
    Envelope envelope = new();
    float start;
    float level = 1;
    float pan;
    (float From, float To) softness;
    int times = 1;
    float every;
    float fade = 1;
    float scatter;

    /// <summary>
    /// The constructor has to consume its own words first, since whatever is left is taken for
    /// options. An option given twice keeps its last value.
    /// </summary>
    public static Layer Read(string keyword, Words words, SoundBook book)
    {
        Layer layer = keyword switch
        {
            "tone" => new ToneLayer(words),
            "ring" => new RingLayer(words, book),
            "pluck" => new PluckLayer(words),
            "noise" => new NoiseLayer(words),
            _ => throw words.Error($"'{keyword}' is none of tone, ring, pluck, noise, phrase, like, volume, room, body, climb, takes, stray, first, alone"),
        };
        while (!words.AtEnd)
        {
            string option = words.Next("an option");
            if (!layer.ReadOption(option, words)) throw words.Error($"a {keyword} has no '{option}'");
        }
        return layer;
    }

    protected virtual bool ReadOption(string option, Words words)
    {
        switch (option)
        {
            case "at": start = words.Seconds("start"); break;
            case "attack": envelope.Attack = words.Seconds("attack"); break;
            case "hold": envelope.Hold = words.Seconds("hold"); break;
            case "decay": envelope.Decay = words.Seconds("decay"); break;
            case "sustained": envelope.HoldsNote = true; break;
            case "level": level = words.Number("level", 0, 10); break;
            case "pan": pan = words.Number("pan", -1, 1); break;
            case "soft": softness = words.Glide(); break;
            case "repeat":
                times = (int)words.Number("times", 1, 200);
                every = words.Seconds("distance");
                break;
            case "fade": fade = words.Number("fade", 0, 2); break;
            case "scatter": scatter = words.Number("scatter in semitones", 0, 48); break;
            default: return false;
        }
        return true;
    }

    public bool HoldsNote => envelope.HoldsNote;

    /// <summary>
    /// Scattered repeats start up to half a distance late. With 2 repeats the last one starts at
    /// most 1.5 distances after the first, which is just what the factor allows; with more it
    /// leaves room to spare.
    /// </summary>
    public float Seconds(float note) => start + (times - 1) * every * (scatter > 0 ? 1.5f : 1) + envelope.Seconds(note);

    /// <summary>Writes the bare tone, at full level, with all its frequencies multiplied by <paramref name="ratio"/>.</summary>
    protected abstract void Fill(Span<float> samples, float ratio, float decay, float force, SubtractiveRandom random);

    public void AddTo(Span<float> stereo, in Stroke stroke, SubtractiveRandom random)
    {
        float ratio = Pitch.Ratio(stroke.Semitones), note = stroke.Seconds;
        var envelope = this.envelope.At(ratio);
        int length = Math.Min(SampleRate.Frames(envelope.Seconds(note)), stereo.Length / SampleRate.Channels);
        // The rented buffer isn't cleared and is reused by each repeat, so Fill has to overwrite
        // every sample, not add to it.
        var scratch = ArrayPool<float>.Shared.Rent(length);
        var samples = scratch.AsSpan(0, length);
        float gain = level;
        for (int i = 0; i < times; i++, gain *= fade)
        {
            // A layer without repeats isn't scattered, which fits Seconds, where the factor then
            // has no effect.
            var (pitch, place, late) = scatter > 0 && times > 1 ? Stray(random) : (1, 0, 0);
            Fill(samples, ratio * pitch, envelope.Decay, stroke.Force, random);
            if (softness.From > 0) new Filter(FilterKind.Low, 0.7f).Sweep(samples, softness.From * ratio, softness.To * ratio);
            envelope.Shape(samples, note);
            // Frames are counted before multiplying by the channels, so a repeat always begins on
            // a left sample.
            int from = SampleRate.Channels * SampleRate.Frames(start + (i + late) * every);
            if (from < stereo.Length) Place(samples, stereo[from..], gain, Math.Clamp(pan + place, -1, 1));
        }
        ArrayPool<float>.Shared.Return(scratch);
    }

    (float Pitch, float Place, float Late) Stray(SubtractiveRandom random) =>
        (Pitch.Ratio(scatter * random.NextStray()), 0.6f * random.NextStray(), 0.5f * (float)random.NextDouble());

    static void Place(ReadOnlySpan<float> samples, Span<float> stereo, float gain, float pan)
    {
        // Keeps the power equal across the pan: -1 gives left 1 and right 0, while 0 gives both
        // about 0.71.
        var (right, left) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        (left, right) = (left * gain, right * gain);
        samples = samples[..Math.Min(samples.Length, stereo.Length / SampleRate.Channels)];
        var sides = Vector128.Create(left, right, left, right);
        var pairs = MemoryMarshal.Cast<float, Vector128<float>>(stereo);
        // Each vector holds two stereo frames. Of 5 samples, 4 go through vectors and the loop
        // below adds the last.
        int inPairs = samples.Length & ~1;
        for (int i = 0; i < inPairs; i += 2) pairs[i / 2] += Vector128.Create(samples[i], samples[i], samples[i + 1], samples[i + 1]) * sides;
        for (int i = inPairs; i < samples.Length; i++)
        {
            stereo[2 * i] += samples[i] * left;
            stereo[2 * i + 1] += samples[i] * right;
        }
    }
}

using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Turns the recipe of a sound into samples. The same recipe always gives the same samples.</summary>
static class SoundMaker
{
    /// <summary>Loudness of an effect at volume 0, in decibels.</summary>
    const float UsualLoudness = -14.3f;

    /// <summary>Share of the reverb's time after which it is too quiet to hear.</summary>
    const float AudibleEcho = 0.7f;

    /// <summary>Makes a finished sound effect, with its reverb and at its loudness.</summary>
    /// <param name="take">Which take of the effect to make, counted from 0. Takes differ a little.</param>
    public static short[] Make(Recipe recipe, int take = 0)
    {
        int length = Length(recipe, 0, AudibleEcho * recipe.RoomSeconds);
        using var workshop = new Tape(length);
        var stereo = workshop.Stereo;
        AddLayers(recipe, new(Force: ForceOf(take), Take: take), stereo);
        if (recipe.RoomMix > 0) AddRoom(stereo, recipe);
        Loudness.Set(stereo, UsualLoudness + recipe.Volume);
        if (recipe.HasPhrase) Peaks.Soften(stereo);
        else Peaks.Bend(stereo);
        return Samples.Pack(Trim(stereo));
    }

    /// <summary>
    /// How hard a take is struck: the first as usual, the others softer and harder in turn, which makes them darker and brighter.
    /// </summary>
    static float ForceOf(int take) => take == 0 ? 1 : take % 2 == 0 ? 1.18f : 0.84f;

    /// <summary>Makes one note of an instrument, without reverb. A stroke of 0 semitones gives middle C.</summary>
    /// <param name="seconds">How much of the note to make, from its start; null for all of it.</param>
    public static Tape MakeNote(Recipe instrument, in Stroke stroke, float? seconds = null)
    {
        int whole = Length(instrument, stroke.Seconds, 0);
        var note = new Tape(seconds is { } most ? Math.Min(whole, SampleRate.Channels * SampleRate.Frames(most)) : whole);
        AddLayers(instrument, stroke, note.Stereo);
        return note;
    }

    /// <summary>Adds a note of an instrument to a mix. The note fades out after the given seconds.</summary>
    public static void AddNote(Recipe instrument, in Stroke stroke, float seconds, float fade, Span<float> sum, float gain, float pan)
    {
        using var note = MakeNote(instrument, stroke, seconds + fade);
        if (note.Stereo.Length < Length(instrument, stroke.Seconds, 0)) Samples.End(note.Stereo, fade);
        Samples.Add(note.Stereo, sum, gain, pan);
    }

    static int Length(Recipe recipe, float note, float tail) =>
        SampleRate.Channels * (SampleRate.Frames(recipe.Parts.Max(part => part.Layer.Seconds(note)) + tail) + 1);

    static void AddLayers(Recipe recipe, in Stroke stroke, Span<float> stereo)
    {
        for (int i = 0; i < recipe.Parts.Count; i++)
        {
            var (layer, semitones) = recipe.Parts[i];
            layer.AddTo(stereo, stroke with { Semitones = stroke.Semitones + semitones }, stroke.Chance(i));
        }
        if (recipe.Body > 0) Dull(stereo, recipe.Body);
    }

    static void Dull(Span<float> stereo, float hertz)
    {
        Filter left = new(FilterKind.Low, 0.6f), right = left;
        left.Tune(hertz);
        right.Tune(hertz);
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            stereo[i] = left.Next(stereo[i]);
            stereo[i + 1] = right.Next(stereo[i + 1]);
        }
    }

    static void AddRoom(Span<float> stereo, Recipe recipe)
    {
        var room = new Room(recipe.RoomSeconds);
        float mix = recipe.RoomMix;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            var (left, right) = room.Next(0.5f * (stereo[i] + stereo[i + 1]));
            stereo[i] += mix * left;
            stereo[i + 1] += mix * right;
        }
    }

    /// <summary>Cuts off the inaudible end of a sound, which would cost memory and occupy a voice of the mixer.</summary>
    static Span<float> Trim(Span<float> stereo)
    {
        const float Inaudible = 0.001f;
        int length = stereo.Length;
        while (length > 0 && MathF.Abs(stereo[length - 1]) < Inaudible && MathF.Abs(stereo[length - 2]) < Inaudible)
            length -= SampleRate.Channels;
        stereo = stereo[..length];
        Samples.End(stereo, 0.015f);
        return stereo;
    }
}

using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>
/// How a hand plays the notes of a section: never quite on the beat nor quite alike, the strong beats stronger, and a tune in
/// breaths of four bars that swell towards the end, higher notes a little more. The same seed plays the same.
/// </summary>
sealed class Touch(bool isDrum, int seed)
{
    const float Breath = 4 * Section.BeatsInBar, Swell = 1.6f;

    /// <summary>At most, in decibels and in seconds.</summary>
    const float Unevenness = 2, Lateness = 0.011f;

    readonly SubtractiveRandom chance = new(seed);

    /// <returns>By how many seconds a note comes later than written, and its loudness.</returns>
    public (float Late, float Gain) Play(float beat, Note note)
    {
        float decibels = Accent(isDrum ? beat : Stressed(beat, note.Beats)) + Unevenness * chance.NextStray();
        if (!isDrum && note.IsTune) decibels += Phrase(beat) + Height(note.Tones[0].Pitch);
        return (Lateness * 0.5f * (chance.NextStray() + chance.NextStray()), note.Strength * MathF.Pow(10, decibels / 20));
    }

    /// <summary>Who strikes the same again doesn't meet quite the same place.</summary>
    public int NextTake(int takes) => chance.Next(takes);

    /// <summary>What comes early and is held over the next beat has the weight of that beat.</summary>
    static float Stressed(float beat, float beats) => beat + beats > MathF.Ceiling(beat) + 0.01f ? MathF.Ceiling(beat) : beat;

    static float Accent(float beat) => beat % Section.BeatsInBar == 0 ? 0 : beat % 1 == 0 ? -0.8f : -1.7f;

    static float Phrase(float beat)
    {
        float way = beat % Breath / Breath;
        return Swell * (MathF.Sin(MathF.PI * way * way) - 0.5f);
    }

    static float Height(int pitch)
    {
        const float Middle = 12, OfOctave = 1.4f, Most = 1.8f;
        return Math.Clamp((pitch - Middle) / 12 * OfOctave, -Most, Most);
    }
}

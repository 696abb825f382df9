using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>
/// Makes the notes of a section sound as if played by hand: timing and loudness vary a little, and strong beats are louder. A melody
/// swells in phrases of four bars, and its higher notes are a little louder. The same seed always gives the same result.
/// </summary>
sealed class Touch(bool isDrum, int seed)
{
    const float Breath = 4 * Section.BeatsInBar, Swell = 1.6f;

    /// <summary>How much a note varies at most: its loudness, in decibels, and its start, in seconds.</summary>
    const float Unevenness = 2, Lateness = 0.011f;

    readonly SubtractiveRandom chance = new(seed);

    /// <returns>How many seconds after its written time the note is played (before it, if negative), and its gain.</returns>
    public (float Late, float Gain) Play(float beat, Note note)
    {
        float decibels = Accent(isDrum ? beat : Stressed(beat, note.Beats)) + Unevenness * chance.NextStray();
        if (!isDrum && note.IsTune) decibels += Phrase(beat) + Height(note.Tones[0].Pitch);
        return (Lateness * 0.5f * (chance.NextStray() + chance.NextStray()), note.Strength * MathF.Pow(10, decibels / 20));
    }

    /// <summary>Picks one of the takes of a note at random, so that repeated notes differ slightly.</summary>
    public int NextTake(int takes) => chance.Next(takes);

    /// <summary>
    /// The beat that decides how strong a note is. If a note starts between two beats and is held over the
    /// second one, the second one counts.
    /// </summary>
    static float Stressed(float beat, float beats) => beat + beats > MathF.Ceiling(beat) + 0.01f ? MathF.Ceiling(beat) : beat;

    static float Accent(float beat) => beat % Section.BeatsInBar == 0 ? 0 : beat % 1 == 0 ? -0.8f : -1.7f;

    static float Phrase(float beat)
    {
        float way = beat % Breath / Breath;
        return Swell * (MathF.Sin(MathF.PI * way * way) - 0.5f);
    }

    static float Height(int pitch)
    {
        const float Middle = 3, OfOctave = 1.4f, Most = 1.8f;
        return Math.Clamp((pitch - Middle) / 12 * OfOctave, -Most, Most);
    }
}

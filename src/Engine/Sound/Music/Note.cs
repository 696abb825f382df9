namespace Velmorra.Engine.Sound;

/// <summary>The pitch of a note: semitones above middle C, or a sign for a note of the current chord.</summary>
readonly record struct Tone(int Pitch, char Sign = default);

/// <summary>What one sign in a bar stands for: a note, several notes at once, a hold or a rest.</summary>
/// <param name="Strength">The gain of the note; 1 is usual.</param>
/// <param name="Grace">A grace note, played just before the others; null for none.</param>
sealed record Note(Tone[] Tones, float Strength, bool IsShort, Tone? Grace)
{
    /// <summary>A sign that prolongs the note before it, and a sign for a rest.</summary>
    public static readonly Note Hold = new([], 0, false, null), Silence = new([], 0, false, null);

    const float Loud = 1.4f, Quiet = 0.5f;

    /// <summary>The beat on which the note starts, counted from the start of the written bars.</summary>
    public float Beat { get; init; }

    /// <summary>How many beats the note lasts.</summary>
    public float Beats { get; set; }

    /// <summary>
    /// Whether the note belongs to a melody: those are written with their pitch. Notes that follow the chords are accompaniment.
    /// </summary>
    public bool IsTune => Tones[0].Sign == default;

    /// <summary>Reads what the README of the sounds calls a sign: F4, a+b+c, x, o, -, a dot, and the marks (F4) F4! F4' E4/F4.</summary>
    public static Note Read(string sign, float strength, Func<string, Tone> readTone)
    {
        if (sign is "-" or ".") return sign == "-" ? Hold : Silence;
        if (sign is ['(', _, .., ')']) (sign, strength) = (sign[1..^1], Quiet * strength);
        if (sign is [_, .., '!']) (sign, strength) = (sign[..^1], Loud * strength);
        bool isShort = sign is [_, .., '\''];
        if (isShort) sign = sign[..^1];
        if (sign is "x" or "o") return new([new(0)], sign == "o" ? strength * Quiet : strength, isShort, null);
        int slash = sign.IndexOf('/');
        Tone? grace = slash > 0 ? readTone(sign[..slash]) : null;
        return new([.. sign[(slash + 1)..].Split('+').Select(readTone)], strength, isShort, grace);
    }
}

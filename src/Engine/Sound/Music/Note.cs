namespace Velmorra.Engine.Sound;

/// <summary>Semitones above middle C, or a sign for a note of the chord that stands there.</summary>
readonly record struct Tone(int Pitch, char Sign = default);

/// <summary>One sign of a bar.</summary>
/// <param name="Strength">1 for a plain note.</param>
/// <param name="Grace">Touched just before the others.</param>
sealed record Note(Tone[] Tones, float Strength, bool IsShort, Tone? Grace)
{
    /// <summary>What is held on, and what isn't played at all.</summary>
    public static readonly Note Hold = new([], 0, false, null), Silence = new([], 0, false, null);

    const float Loud = 1.4f, Quiet = 0.5f;

    /// <summary>From the start of the written bars.</summary>
    public float Beat { get; init; }

    /// <summary>How long it is held.</summary>
    public float Beats { get; set; }

    /// <summary>Written by its notes, and so part of a tune; what follows the chords is company.</summary>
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

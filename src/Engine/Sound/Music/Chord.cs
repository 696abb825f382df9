namespace Velmorra.Engine.Sound;

/// <summary>A chord: its root in semitones above middle C, and its notes in semitones above the root.</summary>
sealed record Chord(int Root, int[] Steps)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["M7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["sus"] = [0, 5, 7], ["7sus"] = [0, 5, 7, 10], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10], ["add9"] = [0, 4, 7, 14], ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["M9"] = [0, 4, 7, 11, 14],
    };

    /// <summary>Reads a name like F, Dm7 or BbM7.</summary>
    public static Chord? Read(string name)
    {
        int letters = name is [_, '#' or 'b', ..] ? 2 : 1;
        return name != "" && Pitch.TryParseNote(name[..letters] + "4", out int root) && kinds.TryGetValue(name[letters..], out var steps)
            ? new(root, steps)
            : null;
    }

    /// <summary>
    /// The notes of the chord for instruments above the bass. Chords of five notes leave the root to the bass, and so do those with a
    /// major seventh, which would clash with it.
    /// </summary>
    IEnumerable<int> StepsOverBass => Steps is [_, _, _, 11] or [_, _, _, _, _] ? Steps.Skip(1) : Steps;

    /// <summary>
    /// The note that a sign stands for, in semitones above middle C. 1, 3, 5 and 7 are counted from the root, 8 is the root an octave
    /// higher; a, b, c and so on are the chord's notes by height, from the lowest that the instrument plays.
    /// </summary>
    public int Note(char sign, int lowest)
    {
        int root = Lift(Root, lowest);
        if (sign is '8') return root + 12;
        if (char.IsAsciiDigit(sign)) return root + Steps[Math.Min((sign - '1') / 2, Steps.Length - 1)];
        int[] byHeight = [.. StepsOverBass.Select(step => Lift(Root + step, lowest)).Order()];
        int place = sign - 'a';
        return byHeight[place % byHeight.Length] + 12 * (place / byHeight.Length);
    }

    static int Lift(int note, int lowest) => lowest + ((note - lowest) % 12 + 12) % 12;
}

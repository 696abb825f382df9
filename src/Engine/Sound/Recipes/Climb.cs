namespace Velmorra.Engine.Sound;

/// <summary>
/// How an effect goes up the five notes that all effects share, C D E G A: by the steps that the game asks for, and by one for
/// each start that follows another soon.
/// </summary>
/// <param name="Root">The place of its own note among the five.</param>
/// <param name="Seconds">Until a series is over.</param>
readonly record struct Climb(int Root, float Seconds)
{
    /// <summary>Higher ones would only be shrill.</summary>
    public const int Highest = 7;

    public static Climb Read(Words words)
    {
        string note = words.Next("a note");
        int root = "CDEGA".IndexOf(note, StringComparison.Ordinal);
        if (root < 0 || note.Length != 1) throw words.Error("a sound climbs from C, D, E, G or A");
        return new(root, words.AtEnd ? 0 : words.Seconds("the pause that ends a series"));
    }

    /// <summary>Semitones above its own note.</summary>
    public float Semitones(int step) => Pitch.Pentatonic(Root + step) - Pitch.Pentatonic(Root);

    /// <summary>A long way up goes on among the last notes below the top.</summary>
    public static int TurnRound(int step) => step <= Highest ? step : Highest - 2 + (step - Highest - 1) % 3;
}

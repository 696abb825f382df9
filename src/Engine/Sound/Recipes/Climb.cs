namespace Velmorra.Engine.Sound;

/// <summary>
/// How an effect climbs the five-note scale that all effects share, C D E G A: by the steps that the game asks for, and by one more each
/// time it soon starts again.
/// </summary>
/// <param name="Root">The index of the effect's own note in the scale.</param>
/// <param name="Seconds">The pause after which the effect starts from its own note again.</param>
readonly record struct Climb(int Root, float Seconds)
{
    /// <summary>The highest step of a climb. Higher ones would only be shrill.</summary>
    public const int Highest = 7;

    public static Climb Read(Words words)
    {
        string note = words.Next("a note");
        int root = "CDEGA".IndexOf(note, StringComparison.Ordinal);
        if (root < 0 || note.Length != 1) throw words.Error("a sound climbs from C, D, E, G or A");
        return new(root, words.AtEnd ? 0 : words.Seconds("the pause that ends a series"));
    }

    /// <summary>How many semitones a step lies above the effect's own note.</summary>
    public float Semitones(int step) => Pitch.Pentatonic(Root + step) - Pitch.Pentatonic(Root);

    /// <summary>Limits a step to the highest one. A longer climb goes on by repeating the last three steps.</summary>
    public static int TurnRound(int step) => step <= Highest ? step : Highest - 2 + (step - Highest - 1) % 3;
}

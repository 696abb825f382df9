using System.Globalization;

namespace Velmorra.Engine.Sound;

/// <summary>Notes by name (C4, F#5, Bb3) and their frequencies; A4 is 440 Hz.</summary>
static class Pitch
{
    /// <summary>The pitches of a five-note scale, as semitones above its first note.</summary>
    static readonly int[] pentatonic = [0, 2, 4, 7, 9];

    /// <summary>The ratio between the frequencies of two notes that are this many semitones apart.</summary>
    public static float Ratio(float semitones) => MathF.Pow(2, semitones / 12);

    /// <summary>The frequency of the note that lies this many semitones above middle C.</summary>
    public static float Hertz(float semitones) => 440 * Ratio(semitones - 9);

    /// <summary>
    /// How many semitones a step of the five-note scale lies above its first note. Steps continue in the octaves above and below.
    /// </summary>
    public static int Pentatonic(int step)
    {
        int octave = (int)Math.Floor(step / (double)pentatonic.Length);
        return octave * 12 + pentatonic[step - octave * pentatonic.Length];
    }

    /// <summary>Reads a note's name or a frequency in Hz.</summary>
    public static bool TryParse(string text, out float hertz)
    {
        if (TryParseNote(text, out int semitones))
        {
            hertz = Hertz(semitones);
            return true;
        }
        return float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out hertz)
            && hertz is >= 10 and <= 20000;
    }

    /// <summary>Reads a note's name as semitones above middle C.</summary>
    public static bool TryParseNote(string text, out int semitones)
    {
        semitones = 0;
        if (text.Length is < 2 or > 3 || !char.IsAsciiDigit(text[^1])) return false;
        int note = "C D EF G A B".IndexOf(text[0]);
        int sharp = text.Length == 2 ? 0 : text[1] switch { '#' => 1, 'b' => -1, _ => 99 };
        semitones = note + sharp + 12 * (text[^1] - '4');
        return note >= 0 && text[0] != ' ' && sharp != 99;
    }
}

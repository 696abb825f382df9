using System.Globalization;

namespace Velmorra.Engine.Sound;

/// <summary>
/// A sign in a bar of music, with its start and end. The first place of the bar reaches from 0 to 1, the second from 1 to 2.
/// </summary>
readonly record struct Placed<T>(T Sign, float From, float To);

/// <summary>One line of a sound file, taken word by word. A word that starts with # opens a comment.</summary>
sealed class Words(string file, int line, string text)
{
    int next;
    int start;

    public bool AtEnd
    {
        get
        {
            while (next < text.Length && char.IsWhiteSpace(text[next])) next++;
            return next == text.Length || text[next] == '#';
        }
    }

    public bool Indented => text.Length > 0 && char.IsWhiteSpace(text[0]);

    public string Next(string wanted)
    {
        bool atEnd = AtEnd;
        start = next;
        if (atEnd) throw Error($"{wanted} is missing");
        while (next < text.Length && !char.IsWhiteSpace(text[next])) next++;
        return text[start..next];
    }

    /// <summary>Whether the next word is this one.</summary>
    public bool Sees(string word) =>
        !AtEnd && text.AsSpan(next).StartsWith(word) && (next + word.Length == text.Length || char.IsWhiteSpace(text[next + word.Length]));

    /// <summary>Takes the next word if it is this one.</summary>
    public bool Skip(string word)
    {
        bool isThere = Sees(word);
        if (isThere) next += word.Length;
        return isThere;
    }

    public float Number(string wanted, float least, float most)
    {
        string word = Next(wanted);
        if (!float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            throw Error($"{wanted} must be a number, not '{word}'");
        if (!(number >= least && number <= most))
            throw Error(string.Create(CultureInfo.InvariantCulture, $"{wanted} must lie between {least} and {most}"));
        return number;
    }

    public float Seconds(string wanted) => Number($"{wanted} in milliseconds", 0, 20000) / 1000;

    public T Choice<T>(string wanted) where T : struct, Enum
    {
        string word = Next(wanted);
        return Enum.TryParse<T>(word, ignoreCase: true, out var choice) && char.IsLetter(word[0])
            ? choice
            : throw Error($"{wanted} must be one of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}, not '{word}'");
    }

    /// <summary>Reads one pitch, or two joined by &gt; for a glide, as frequencies in Hz.</summary>
    public (float From, float To) Glide()
    {
        string word = Next("a pitch");
        var ends = word.Split('>');
        if (ends.Length > 2 || !Pitch.TryParse(ends[0], out float from) || !Pitch.TryParse(ends[^1], out float to))
            throw Error($"'{word}' is no pitch: write a note like F#4, a frequency like 440, or a glide like C4>C5");
        return (from, to);
    }

    /// <summary>
    /// Reads the rest of the line as bars: | sign sign | sign |. Each sign takes one place of its bar; [signs in brackets] share one.
    /// </summary>
    public List<List<Placed<T>>> Bars<T>(Func<string, T> read)
    {
        if (Next("a bar line") != "|") throw Error("bars start with |");
        var all = new List<List<Placed<T>>>();
        do
        {
            var bar = new List<Placed<T>>();
            int places = 0;
            for (string word = Next("a note"); word != "|"; word = Next("the closing |"))
            {
                if (word[0] == '[') bar.AddRange(ReadGroup(word, places++, read));
                else bar.Add(new(read(word), places, ++places));
            }
            if (bar.Count == 0) throw Error("the bar is empty");
            all.Add(bar);
        }
        while (!AtEnd);
        return all;
    }

    IEnumerable<Placed<T>> ReadGroup<T>(string word, int place, Func<string, T> read)
    {
        var signs = new List<T>();
        for (word = word[1..]; !word.EndsWith(']'); word = Next("the closing ]")) signs.Add(read(word));
        signs.Add(read(word[..^1]));
        return signs.Select((sign, i) => new Placed<T>(sign, place + i / (float)signs.Count, place + (i + 1) / (float)signs.Count));
    }

    /// <summary>The exception to throw for a mistake in the word that was read last.</summary>
    public SoundRecipeException Error(string complaint) => new(file, line, start + 1, complaint);
}

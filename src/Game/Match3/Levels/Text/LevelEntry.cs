/*
 * Cuts a level text into entries by indentation: a line that starts in the first column opens an
 * entry, and blank or indented lines become rows of the entry above. Split does this in one pass
 * and then trims each entry's rows. Line numbers count from 1 and stay with entries and rows, so
 * that a later reader can name the wrong line, for example through Wrong.
 */
namespace Module_3Match;

/// <summary>An entry of a level text: a keyword with the words behind it, and the indented rows below.</summary>
sealed record LevelEntry(int Line, string Keyword, string Text)
{
    public List<(int Line, string Text)> Rows { get; } = [];

    /// <summary>The text split at its commas. No part may be empty.</summary>
    public string[] Items => Text == "" ? throw Wrong($"\"{Keyword}\" says nothing")
        : [.. Text.Split(',').Select(item => item.Trim()).Select(item => item != "" ? item : throw Wrong("nothing stands between two commas"))];

    public LevelTextException Wrong(string what) => new(Line, what);

    public static List<LevelEntry> Split(string text)
    {
        var entries = new List<LevelEntry>();
        foreach (var (index, raw) in text.Split('\n').Index())
        {
            var line = raw.TrimEnd();
            // Only a "#" in the first column starts a comment; an indented one is kept as a row.
            if (line.StartsWith('#')) continue;
            if (line.Contains('\t')) throw new LevelTextException(index + 1, "a tab; rows stand in columns with spaces only");
            if (line == "" || line[0] == ' ')
            {
                if (entries.Count > 0) entries[^1].Rows.Add((index + 1, line));
                else if (line != "") throw new LevelTextException(index + 1, "rows stand below a keyword");
                continue;
            }
            var words = line.Split(' ', 2);
            entries.Add(new(index + 1, words[0], words.Length > 1 ? words[1].Trim() : ""));
        }
        // Only blank rows at the end go. One between two rows stays, so the rows keep their
        // distance.
        foreach (var entry in entries)
            while (entry.Rows is [.., (_, "")]) entry.Rows.RemoveAt(entry.Rows.Count - 1);
        return entries;
    }
}

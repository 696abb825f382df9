using System.Globalization;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Reads the lists that a level record holds as texts, like "a:b|c:d". Errors name the field and the text at fault.</summary>
static class LevelText
{
    public static int Int(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value : throw new FormatException($"\"{text}\" is not a whole number");

    public static string Piece(string[] pieces, int index) =>
        index < pieces.Length ? pieces[index] : throw new FormatException($"piece {index + 1} is missing");

    public static BlockKey Key(string text)
    {
        var pieces = text.Split(':');
        return new(pieces[0], Piece(pieces, 1));
    }

    public static T Read<T>(string field, string text, Func<string, T> read)
    {
        try { return read(text); }
        catch (FormatException error) { throw new LevelFormatException($"{field}: \"{text}\": {error.Message}"); }
    }

    public static List<T> Split<T>(string field, string? text, char separator, Func<string, T> read) =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(separator).Select(piece => Read(field, piece, read))];

    /// <summary>
    /// Reads a list with an entry for each cell. Entry i is for the cell (i / height, i % height); cells without an entry stay
    /// null.
    /// </summary>
    public static string?[,] Grid(string field, string? text, Int2 size)
    {
        if (size.X <= 0 || size.Y <= 0 || string.IsNullOrEmpty(text)) return new string?[0, 0];
        var entries = text.Split(',');
        if (entries.Length > size.X * size.Y)
            throw new LevelFormatException($"{field}: {entries.Length} entries for {size.X} x {size.Y} cells");
        var grid = new string?[size.X, size.Y];
        for (int i = 0; i < entries.Length; i++) grid[i / size.Y, i % size.Y] = entries[i];
        return grid;
    }
}

using System.Text;

namespace Velmorra.Teams;

/// <summary>
/// Checks and shortens what players write about their teams. Lengths are in bytes: UTF-16 when a text is measured, UTF-8 when it is cut.
/// </summary>
public static class TeamTexts
{
    public const int NameBytes = 30, CommentBytes = 100;

    /// <summary>A letter has two bytes in UTF-16, so a name needs at least three letters.</summary>
    const int LeastNameBytes = 5;

    /// <summary>
    /// Whether a letter may stand in a team's name: only English letters and digits, so that everybody can type the name in a search.
    /// </summary>
    public static bool Takes(char letter) => char.IsAsciiLetterOrDigit(letter);

    public static bool IsShort(string name) => Measure(name) < LeastNameBytes;

    public static string Shorten(string text, int most) => Measure(text) > most ? ByteSubstring(text, 0, most) : text;

    /// <summary>Checks a letter that is typed into a team's description. Rejects it if the text would get too long.</summary>
    public static char KeepShort(string text, char added)
    {
        string next = char.IsHighSurrogate(added) ? $"{text}{added}\udc00" : text + added;
        return Shorten(next, CommentBytes) == next ? added : '\0';
    }

    /// <summary>
    /// Returns a part of a text, with start and length counted in UTF-8 bytes. Leaves out a letter that the end would split. If the text
    /// ends before the part does, returns the whole text.
    /// </summary>
    public static string ByteSubstring(string text, int start, int length)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        if (bytes.Length < start + length) return text;
        int end = start + length;
        while (end > start && end < bytes.Length && IsInside(bytes[end])) end--;
        return Encoding.UTF8.GetString(bytes, start, end - start);
    }

    static bool IsInside(byte part) => (part & 0xc0) == 0x80;

    /// <summary>The length of a text in UTF-16 bytes.</summary>
    static int Measure(string text) => Encoding.Unicode.GetByteCount(text);
}

using System.Text;

namespace Velmorra.Teams;

/// <summary>What players write about their teams, and how long it may be. The service counts in bytes.</summary>
public static class TeamTexts
{
    public const int NameBytes = 30, CommentBytes = 100;

    const int LeastNameBytes = 5;

    /// <summary>Names are found by typing them: English letters and digits only.</summary>
    public static bool Takes(char letter) => char.IsAsciiLetterOrDigit(letter);

    public static bool IsShort(string name) => Measure(name) < LeastNameBytes;

    public static string Shorten(string text, int most) => Measure(text) > most ? ByteSubstring(text, 0, most) : text;

    /// <summary>For the field of a description: nothing is cut off later, so what would be too much can't be typed.</summary>
    public static char KeepShort(string text, char added)
    {
        string next = char.IsHighSurrogate(added) ? $"{text}{added}\udc00" : text + added;
        return Shorten(next, CommentBytes) == next ? added : '\0';
    }

    /// <summary>So many bytes from one on. A letter that would be cut in two is left out.</summary>
    public static string ByteSubstring(string text, int start, int length)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        if (bytes.Length < start + length) return text;
        int end = start + length;
        while (end > start && end < bytes.Length && IsInside(bytes[end])) end--;
        return Encoding.UTF8.GetString(bytes, start, end - start);
    }

    static bool IsInside(byte part) => (part & 0xc0) == 0x80;

    /// <summary>Two bytes a letter, in whatever script.</summary>
    static int Measure(string text) => Encoding.Unicode.GetByteCount(text);
}

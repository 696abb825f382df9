namespace Velmorra.Engine.UI;

/// <summary>
/// How a whole number is typed: a minus goes to the front wherever the cursor is, and a digit
/// replaces a 0 that stands alone.
/// </summary>
static class IntegerEntry
{
    public static bool Takes(char c) => c == '-' || char.IsAsciiDigit(c);

    public static (string Text, int Cursor) Insert(string text, int cursor, char c)
    {
        bool isNegative = text.StartsWith('-');
        if (c == '-') return isNegative ? (text, cursor) : ('-' + text, cursor + 1);
        if (text is "0" or "-0") return (text[..^1] + c, text.Length);
        cursor = Math.Max(cursor, isNegative ? 1 : 0);
        return (text.Insert(cursor, c.ToString()), cursor + 1);
    }
}

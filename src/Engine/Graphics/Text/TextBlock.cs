using System.Globalization;
using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>A text broken into lines, at the size at which it fits.</summary>
sealed class TextBlock
{
    const float ShortestLine = 0.5f, Even = 0.7f, Lonely = 0.3f;

    /// <summary>If fewer characters than this are left for the last line, the line before it ends earlier.</summary>
    const int ShortestEnd = 5;

    readonly TextStyle style;
    readonly float smallest;

    /// <summary>Whether a line ends within a word of a script without spaces.</summary>
    bool cutsWord;

    public TextBlock(string text, TextStyle style, float width, float height)
    {
        this.style = style;
        smallest = style.Size * style.SmallestShare;
        FontSize = style.Size;
        Lines = Break(text, width);
        while (!Fits(width, height) && FontSize > smallest)
        {
            FontSize = Math.Max(FontSize * 0.95f, smallest);
            if (style.Wrap && width > 0) Lines = Break(text, width);
        }
        if (style.Wrap && width > 0 && IsUneven && FontSize > smallest) Lines = EvenOut(text, width);
    }

    public float FontSize { get; private set; }
    public List<TextLine> Lines { get; private set; }
    public float LineHeight => FontSize * style.LineHeight;
    public Vector2 Size => new(Lines.Max(line => line.Width) * FontSize, Lines.Count * LineHeight);

    /// <summary>
    /// Whether the text should be broken again because its lines differ too much. Centred lines should be
    /// of about the same length. In other texts, only the last line must not be very short.
    /// </summary>
    bool IsUneven => Lines.Count > 1
        && (style.Align == TextAlign.Center ? Lines.Min(line => line.Width) / Even : Lines[^1].Width / Lonely) < Lines.Max(line => line.Width);

    public bool Fits(float width, float height)
    {
        var size = Size;
        return (width <= 0 || size.X <= width + 0.01f) && (height <= 0 || size.Y <= height + 0.01f);
    }

    /// <summary>Breaks the text again, into lines of about the same length. If no word is cut yet, none will be.</summary>
    List<TextLine> EvenOut(string text, float width)
    {
        bool mayCut = cutsWord;
        return EvenLines.Of(Lines, width, narrower => Break(text, narrower) is var lines && cutsWord && !mayCut ? null : lines);
    }

    List<TextLine> Break(string text, float width)
    {
        cutsWord = false;
        var lines = new List<TextLine>();
        foreach (string paragraph in text.ReplaceLineEndings("\n").Split('\n'))
            if (style.Wrap && width > 0) Wrap(paragraph, width / FontSize, lines);
            else lines.Add(Line(paragraph));
        return lines;
    }

    void Wrap(string paragraph, float width, List<TextLine> lines)
    {
        int start = 0;
        while (true)
        {
            var whole = Line(paragraph[start..]);
            if (whole.Width <= width)
            {
                lines.Add(whole);
                return;
            }
            int end = LastFitting(paragraph, start, width);
            if (FontSize <= smallest && (end < 0 || Line(paragraph[start..end].TrimEnd()).Width > width)) end = Cut(paragraph, start, width);
            if (end < 0)
            {
                lines.Add(whole);
                return;
            }
            lines.Add(Line(paragraph[start..end].TrimEnd()));
            start = end;
            while (start < paragraph.Length && paragraph[start] == ' ') start++;
            if (start == paragraph.Length) return;
        }
    }

    /// <summary>
    /// Returns where a line has to end: at the last possible break before it gets too wide, or at the
    /// first break if a single word is too wide. -1 if there is no break. A break between words is
    /// preferred, and one between phrases even more, unless the line would get too short.
    /// </summary>
    int LastFitting(string text, int start, float width)
    {
        int found = -1, word = start, phrase = start;
        for (int i = start + 1; i < text.Length; i++)
        {
            if (!LineBreak.IsBetween(text[i - 1], text[i])) continue;
            if (found >= 0 && Line(text[start..i].TrimEnd()).Width > width) break;
            found = i;
            if (!LineBreak.IsInWord(text[i - 1], text[i])) word = i;
            if (LineBreak.IsBetweenPhrases(text[i - 1], text[i])) phrase = i;
        }
        if (word > start) found = word;
        else if (phrase == start && found >= 0) cutsWord = true;
        return found >= 0 && phrase > start && (phrase - start > (found - start) * ShortestLine || text.Length - found < ShortestEnd) ? phrase : found;
    }

    /// <summary>Cuts a word that is too long even at the smallest size. Returns the position after the last character that fits.</summary>
    int Cut(string text, int start, float width)
    {
        int end = start;
        do end += StringInfo.GetNextTextElementLength(text, end);
        while (end < text.Length && Line(text[start..(end + StringInfo.GetNextTextElementLength(text, end))]).Width <= width);
        return end;
    }

    TextLine Line(string text) => new(text, style.Weight, style.LetterSpacing / style.Size);
}

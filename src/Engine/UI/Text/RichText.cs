/*
 * Lays out a styled text once and then draws as much of it as asked. The constructor has
 * Markup.Read cut the text into spans, cuts these into pieces with Words, groups the pieces into
 * lines and gives each piece its Place. Draw only decides how many letters of each piece to show,
 * so words already in view don't move as more letters appear. Heights count upwards, so the lines
 * lie at negative heights below the upper left corner.
 */
using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A text of several styles, broken into lines. Each word is a sprite, so letters can appear one by one in their places.</summary>
sealed class RichText
{
    sealed class Piece(string text, TextStyle style, int first)
    {
        TextSprite? sprite;
        string part = "";
        int shown;

        public string Text => text;
        public TextStyle Style => style;
        public int First => first;
        public float Width { get; } = text == "\n" ? 0 : TextPainter.Measure(text, style).X + style.LetterSpacing;

        /// <summary>The left end of the word on the baseline, counted from the upper left corner of the whole text.</summary>
        public Vector2 Place { get; set; }

        /// <summary>
        /// Keeps the cut text and its sprite until the length changes, so a word that is fully
        /// shown hands the same sprite back at each drawing.
        /// </summary>
        public TextSprite Show(int length)
        {
            if (shown != length) (shown, sprite, part) = (length, null, text[..length]);
            return sprite = TextPainter.Show(sprite, part, style);
        }
    }

    readonly List<Piece> pieces = [];

    /// <summary>
    /// A width of 0 or less turns wrapping off: only line breaks end a line, and the widest line
    /// sets the width for aligning.
    /// </summary>
    public RichText(string text, TextStyle style, float width)
    {
        int first = 0;
        foreach (var span in Markup.Read(text, style))
            foreach (string word in Words(span.Text))
            {
                // Counts line breaks too, as Markup.VisibleLength does, so both agree on how many
                // letters there are.
                pieces.Add(new(word, span.Style with { Wrap = false }, first));
                first += word.Length;
            }
        var lines = Lines(width, style.Align);
        // Place aligns within this width, so it must be known first. The height starts at 0 and
        // grows with each line placed.
        Size = new(lines.Count == 0 ? 0 : lines.Max(line => line.Sum(piece => piece.Width)), 0);
        foreach (var line in lines) Place(line, style, Math.Max(width, Size.X));
    }

    public Vector2 Size { get; private set; }

    public void Draw(Painter painter, Vector2 upperLeft, int visible)
    {
        foreach (var piece in pieces)
        {
            // With the pieces "Hello " and "you" and 8 visible letters, the first shows 6 and the
            // second 8 - 6 = 2.
            int length = Math.Min(piece.Text.Length, visible - piece.First);
            // The pieces are in reading order, so nothing after this one is visible either.
            if (length <= 0) return;
            if (string.IsNullOrWhiteSpace(piece.Text)) continue;
            var sprite = piece.Show(length);
            var middle = piece.Place + new Vector2(sprite.TextSize.X / 2, piece.Style.Size * TextDrawing.CapHeight / 2);
            painter.Sprite(sprite, upperLeft + middle - sprite.Size / 2, sprite.Size);
        }
    }

    /// <summary>Splits a text into words, each with the space behind it, and line breaks on their own.</summary>
    static IEnumerable<string> Words(string text)
    {
        int from = 0;
        for (int i = 1; i < text.Length; i++)
        {
            if (!IsEnd(text[i - 1], text[i])) continue;
            yield return text[from..i];
            from = i;
        }
        if (from < text.Length) yield return text[from..];
    }

    /// <summary>Breaks the text into lines. Breaks between phrases if that takes no additional line, otherwise between words.</summary>
    List<List<Piece>> Lines(float width, TextAlign align)
    {
        // Phrase breaks are kept only if they need as many lines as word breaks. Centred text of
        // two lines or more then goes to EvenLines, with a function that breaks it again in the
        // same manner at another width.
        var lines = Lines(width, IsEnd);
        if (width <= 0 || lines.Count < 2) return lines;
        Func<char, char, bool> isEnd = IsEnd;
        var phrases = Lines(width, IsPhraseEnd);
        if (phrases.Count == lines.Count) (lines, isEnd) = (phrases, IsPhraseEnd);
        return align == TextAlign.Center ? EvenLines.Of(lines, width, narrower => Lines(narrower, isEnd)) : lines;
    }

    List<List<Piece>> Lines(float width, Func<char, char, bool> isEnd)
    {
        var lines = new List<List<Piece>>();
        List<Piece> line = [];
        float used = 0;
        for (int i = 0; i < pieces.Count;)
        {
            // A word can consist of several pieces if its style changes inside it. These are
            // joined here so that no line ends between them.
            int end = i + 1;
            while (end < pieces.Count && !isEnd(pieces[end - 1].Text[^1], pieces[end].Text[0])) end++;
            var word = pieces.GetRange(i, end - i);
            float length = word.Sum(piece => piece.Width);
            // One unit too much is tolerated: at width 300, a word of 60 after 250 wraps, but one
            // of 51 stays. A word wider than the line gets a line to itself and sticks out.
            if (width > 0 && used > 0 && used + length > width + 1) NextLine();
            line.AddRange(word);
            used += length;
            // The break belongs to the line it ends, so a blank line still holds a piece, from
            // which Place takes its height.
            if (word[^1].Text == "\n") NextLine();
            i = end;
        }
        if (line.Count > 0) lines.Add(line);
        return lines;

        void NextLine()
        {
            lines.Add(line);
            line = [];
            used = 0;
        }
    }

    static bool IsEnd(char before, char after) => before == '\n' || after == '\n' || LineBreak.IsBetween(before, after);

    static bool IsPhraseEnd(char before, char after) =>
        before == '\n' || after == '\n' || LineBreak.IsBetween(before, after) && LineBreak.IsBetweenPhrases(before, after);

    void Place(List<Piece> line, TextStyle style, float width)
    {
        float size = line.Max(piece => piece.Style.Size), free = width - line.Sum(piece => piece.Width);
        float x = style.Align switch { TextAlign.Left => 0, TextAlign.Right => free, _ => free / 2 };
        // Capitals stand in the middle of the line. If size were 40, LineHeight 1.2 and CapHeight
        // 0.7, the line would be 48 high with its baseline 38 below the top, leaving 10 above and
        // below the capitals.
        float baseline = -Size.Y - size * (style.LineHeight + TextDrawing.CapHeight) / 2;
        foreach (var piece in line)
        {
            piece.Place = new(x, baseline);
            x += piece.Width;
        }
        Size = new(Size.X, Size.Y + size * style.LineHeight);
    }
}

using System.Globalization;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>
/// Texts with these tags: &lt;color=#ff8800&gt;, &lt;size=130%&gt; or &lt;size=40&gt;, &lt;b&gt;, the end tags of these, and
/// &lt;br&gt;. Anything else in angle brackets is shown as text.
/// </summary>
public static class Markup
{
    internal readonly record struct Span(string Text, TextStyle Style);

    /// <summary>How many characters are seen when the text is shown.</summary>
    public static int VisibleLength(string text) => text.Contains('<') ? Read(text, Look.Body).Sum(span => span.Text.Length) : text.Length;

    internal static List<Span> Read(string text, TextStyle style)
    {
        var spans = new List<Span>();
        var open = new Stack<(string Name, TextStyle Before)>();
        var now = style;
        int from = 0;
        for (int at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            string tag = text[(at + 1)..end];
            if (!IsTag(tag, now, style, out var next)) continue;
            Add(text[from..at]);
            from = end + 1;
            if (tag == "br") Add("\n");
            else if (!tag.StartsWith('/')) open.Push((tag.Split('=')[0], now));
            else if (open.TryPeek(out var last) && last.Name == tag[1..]) next = open.Pop().Before;
            now = next;
            at = end;
        }
        Add(text[from..]);
        return spans;

        void Add(string part)
        {
            if (part != "") spans.Add(new(part, now));
        }
    }

    static bool IsTag(string tag, TextStyle now, TextStyle outer, out TextStyle next)
    {
        next = now;
        if (tag is "br" or "/b" or "/color" or "/size") return true;
        if (tag == "b") next = now with { Weight = FontWeight.ExtraBold };
        else if (tag.StartsWith("color=#", StringComparison.Ordinal) && Color.TryParse(tag[6..], out var fill))
            next = now with { Fill = fill, FillBottom = null };
        else if (tag.StartsWith("size=", StringComparison.Ordinal) && ReadSize(tag.AsSpan(5), outer.Size) is > 0 and var size)
            next = now with { Size = size };
        else return false;
        return true;
    }

    /// <summary>Reads a size in units, or in percent of the size that the whole text has. 0 if it is no size.</summary>
    static float ReadSize(ReadOnlySpan<char> text, float whole)
    {
        if (!float.TryParse(text.TrimEnd('%'), CultureInfo.InvariantCulture, out float size)) return 0;
        return text.EndsWith("%") ? whole * size / 100 : size;
    }
}

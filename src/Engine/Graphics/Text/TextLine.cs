/*
 * Splits a line into runs where the typeface changes, then measures and draws them. The
 * constructor gets each character's typeface from Fonts and passes finished runs to Add, which
 * places the letters and advances Width. Draw multiplies the places by the font size.
 */
using System.Text;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// One line of text, measured at font size 1. A run is a part of the line in a single typeface, with the position of each of its letters.
/// </summary>
sealed class TextLine
{
    readonly record struct Run(SKTypeface Typeface, string Text, float[] Places);

    readonly List<Run> runs = [];

    public TextLine(string text, FontWeight weight, float spacing)
    {
        int start = 0;
        SKTypeface? typeface = null;
        for (int i = 0; i < text.Length;)
        {
            // A surrogate pair is read as one character of length 2, so no run ends inside it.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int length);
            var next = Fonts.For(rune.Value, weight);
            if (next != typeface && typeface != null)
            {
                Add(typeface, text[start..i], spacing);
                start = i;
            }
            typeface = next;
            i += length;
        }
        if (typeface != null) Add(typeface, text[start..], spacing);
        // Add leaves spacing after each letter, but the last needs none.
        if (Width > 0) Width -= spacing;
    }

    public float Width { get; private set; }

    public void Draw(SKCanvas canvas, float x, float baseline, float size, SKPaint paint)
    {
        foreach (var run in runs)
        {
            using var font = Fonts.Sized(run.Typeface, size);
            var places = Array.ConvertAll(run.Places, place => place * size);
            using var blob = SKTextBlob.CreateHorizontal(run.Text, font, places, 0);
            if (blob != null) canvas.DrawText(blob, x, baseline, paint);
        }
    }

    void Add(SKTypeface typeface, string text, float spacing)
    {
        var places = Fonts.Ruler(typeface).GetGlyphWidths(text);
        for (int i = 0; i < places.Length; i++)
        {
            float width = places[i] / Fonts.RulerSize + spacing;
            // The array of widths is reused for the places, which count from the start of the
            // line, not of the run. Widths of 60 and 50 with a spacing of 0.02 give places 0 and
            // 0.62, and Width 1.14.
            places[i] = Width;
            Width += width;
        }
        runs.Add(new(typeface, text, places));
    }
}

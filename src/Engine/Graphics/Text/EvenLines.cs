namespace Velmorra.Engine.Graphics;

/// <summary>Breaks a text into lines of about the same length, so that no single word is left in the last line.</summary>
static class EvenLines
{
    const int Steps = 4;

    /// <summary>Finds a smaller width at which the text doesn't need more lines, and returns the lines for it.</summary>
    /// <param name="wrap">Breaks the text into lines of a given width. Returns null if that would cut a word.</param>
    public static List<T> Of<T>(List<T> lines, float width, Func<float, List<T>?> wrap)
    {
        int count = lines.Count;
        float tooNarrow = width * (count - 1) / count;
        for (int i = 0; i < Steps; i++)
        {
            float middle = (tooNarrow + width) / 2;
            var narrower = wrap(middle);
            if (narrower == null || narrower.Count > count) tooNarrow = middle;
            else (lines, width) = (narrower, middle);
        }
        return lines;
    }
}

namespace Velmorra.Engine.Graphics;

/// <summary>Lines of about the same length, in place of full ones with a lonely word below.</summary>
static class EvenLines
{
    const int Steps = 4;

    /// <summary>The lines of the narrowest room that needs no more of them.</summary>
    /// <param name="wrap">Null for a room that is too narrow for a word.</param>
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

/*
 * Picks the typeface for a character and makes fonts from it. For tries the shipped typeface first
 * and asks the system only for what that lacks. Typefaces and rulers are cached and shared, so
 * callers must not dispose of them, while Sized returns a new font that the caller owns.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>The shipped typefaces, and the system's for scripts that those lack.</summary>
static class Fonts
{
    public const float RulerSize = 100;

    static readonly ConcurrentDictionary<FontWeight, SKTypeface> shipped = new();
    static readonly ConcurrentDictionary<(int Character, FontWeight Weight), SKTypeface> borrowed = new();
    static readonly ConcurrentDictionary<SKTypeface, SKFont> rulers = new();

    public static SKTypeface Get(FontWeight weight) => shipped.GetOrAdd(weight, static weight =>
    {
        string path = Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans-{weight}.ttf");
        return SKTypeface.FromFile(path) ?? throw new FileNotFoundException("A font is missing beside the program", path);
    });

    /// <summary>The typeface that has the character; the shipped one if none has.</summary>
    public static SKTypeface For(int character, FontWeight weight)
    {
        var own = Get(weight);
        if (character <= ' ' || Ruler(own).ContainsGlyph(character)) return own;
        return borrowed.GetOrAdd((character, weight), static (key, own) =>
        {
            var style = key.Weight >= FontWeight.Bold ? SKFontStyle.Bold : SKFontStyle.Normal;
            // If the system has no match either, the shipped typeface is stored under this key, so
            // the search isn't repeated.
            return SKFontManager.Default.MatchCharacter(null, style, null, key.Character) ?? own;
        }, own);
    }

    /// <summary>The font that widths are measured with, at <see cref="RulerSize"/>.</summary>
    public static SKFont Ruler(SKTypeface typeface) => rulers.GetOrAdd(typeface, static typeface => Sized(typeface, RulerSize));

    /// <summary>
    /// Without hinting and with linear metrics, widths grow in proportion to the size, so those
    /// measured at RulerSize hold for other sizes.
    /// </summary>
    public static SKFont Sized(SKTypeface typeface, float size) => new(typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
    };
}

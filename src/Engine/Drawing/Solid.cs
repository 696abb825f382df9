/*
 * Makes one small, all-white texture page, so that plain shapes are drawn as textured quads like
 * sprites.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A plain white sprite, for bars, dimming and masks.</summary>
public static class Solid
{
    public static TexturePage Page { get; } = MakePage();
    /// <summary>
    /// Left equals Right, by which Surround recognises a plain colour.
    /// </summary>
    public static UvRect Uv { get; } = new(0.5f, 0.5f, 0.5f, 0.5f);
    /// <summary>
    /// Must stay below Page and Uv: static initialisers run in textual order.
    /// </summary>
    public static Sprite Sprite { get; } = new("Solid", Vector2.One, new(0.5f)) { Page = Page, Uv = Uv };

    static TexturePage MakePage()
    {
        var page = new TexturePage(4, 4);
        Array.Fill(page.Pixels, (byte)255);
        return page;
    }
}

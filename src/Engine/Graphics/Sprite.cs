using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// A rectangle on a texture page. All numbers run from 0 to 1. Rows are counted from the top, so Top is smaller than Bottom.
/// </summary>
public readonly record struct UvRect(float Left, float Top, float Right, float Bottom);

/// <summary>A picture that can be drawn: a region of a page, its size in units, and its pivot (0..1 from the lower left).</summary>
public class Sprite(string name, Vector2 size, Vector2 pivot)
{
    public string Name { get; } = name;
    public Vector2 Size { get; } = size;
    public Vector2 Pivot { get; } = pivot;

    /// <summary>Widths in units of the parts that keep their size when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>How far the picture reaches beyond the area that it fills, for example with its shadow: left, bottom, right, top.</summary>
    public Vector4 Overhang { get; init; }

    /// <summary>
    /// How far the art goes on beyond the edges of the picture, in units: left, bottom, right, top.
    /// Windows that are taller than the game show it.
    /// </summary>
    public Vector4 Beyond { get; init; }

    /// <summary>The texture page that holds the pixels. Null until the picture has been drawn.</summary>
    public TexturePage? Page { get; set; }
    public UvRect Uv { get; set; }

    /// <summary>The blurred picture that continues this one outside the screen. Null until it is needed.</summary>
    internal Sprite? Distant { get; set; }

    /// <summary>Makes <see cref="Distant"/> for a picture that is itself blurred. Null if its art file is enough for that.</summary>
    internal Func<Sprite?>? Sides { get; init; }

    /// <summary>
    /// Whether a picture as high as the screen may be mirrored beside it, as walls may. If not, it is only stretched there. Lower
    /// pictures are always mirrored.
    /// </summary>
    public bool GoesOn { get; set; }

    /// <summary>
    /// The sharp ends of the art for the sides, which are shown right beside the screen. Null for pictures without such art.
    /// </summary>
    internal Sprite? Rims { get; set; }

    /// <summary>
    /// The art that goes on below and above the picture: see <see cref="Beyond"/>. Null until it is needed, or if there is none.
    /// </summary>
    internal Sprite? Below { get; set; }
    internal Sprite? Above { get; set; }

    public override string ToString() => Name;
}

using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>A place on a texture page. Pages keep their rows top down, so Top is the smaller number.</summary>
public readonly record struct UvRect(float Left, float Top, float Right, float Bottom);

/// <summary>A picture that can be drawn: a region of a page, its size in units, and its pivot (0..1 from the lower left).</summary>
public class Sprite(string name, Vector2 size, Vector2 pivot)
{
    public string Name { get; } = name;
    public Vector2 Size { get; } = size;
    public Vector2 Pivot { get; } = pivot;

    /// <summary>Widths in units of the parts that keep their size when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>How far the picture reaches beyond the area it fills, with a shadow say: left, bottom, right, top.</summary>
    public Vector4 Overhang { get; init; }

    /// <summary>How much more was drawn around it for taller windows, which show what lies below and above: left, bottom, right, top.</summary>
    public Vector4 Beyond { get; init; }

    /// <summary>None until the picture has been rasterised; then set once, on the main thread.</summary>
    public TexturePage? Page { get; set; }
    public UvRect Uv { get; set; }

    /// <summary>The same out of focus, once anybody has asked for it.</summary>
    internal Sprite? Distant { get; set; }

    /// <summary>Whether it may lie beside itself in a mirror, as walls may.</summary>
    public bool GoesOn { get; set; }

    /// <summary>The outer parts of what was drawn to go on all around, side by side and sharp; none for other art.</summary>
    internal Sprite? Rims { get; set; }

    /// <summary>What was drawn there, once anybody has asked for it.</summary>
    internal Sprite? Below { get; set; }
    internal Sprite? Above { get; set; }

    public override string ToString() => Name;
}

using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

/// <summary>Plain colours behind the scenes.</summary>
static class Backdrop
{
    public static readonly Color SkyColor = Color.Hex(0x9fd4ec);

    public static SpriteRenderer Sky() => Plain(SkyColor);

    /// <summary>A dark backdrop, for things that glow.</summary>
    public static SpriteRenderer Night() => Plain(Color.Hex(0x3a4a7a));

    static SpriteRenderer Plain(Color color) => new(Solid.Sprite) { Size = Screen.Size, Color = color, SortingOrder = -2000 };
}

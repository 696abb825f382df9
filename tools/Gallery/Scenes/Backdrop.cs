using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

static class Backdrop
{
    /// <summary>A plain sky behind a scene.</summary>
    public static SpriteRenderer Sky() => new(Solid.Sprite) { Size = Screen.Size, Color = Color.Hex(0x9fd4ec), SortingOrder = -2000 };
}

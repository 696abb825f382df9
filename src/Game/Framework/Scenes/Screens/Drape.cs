using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// One half of a curtain. Its inner edge is on the right; the other half is its mirror image. In a wide window more cloth is drawn on the
/// outside, and the curtain opens up to the window's edge. In a tall window the cloth is longer.
/// </summary>
public sealed class Drape(string cloth) : Image(cloth)
{
    /// <summary>
    /// The share of the cloth's width that can be repeated without a break in the folds and the pattern: all but the hem.
    /// </summary>
    const float Repeated = 0.8445f;

    protected override void Draw(Painter painter)
    {
        if (Sprite is not { Page: { } page, Uv: var uv }) return;
        var corner = Vector2.Transform(Corner, painter.ToScreen);
        var across = Vector2.TransformNormal(new(Size.X, 0), painter.ToScreen);
        var up = Vector2.TransformNormal(new(0, Size.Y), painter.ToScreen);
        if (MathF.Abs(across.X) < 1) return;
        float inwards = MathF.Sign(across.X), middle = Screen.Width / 2, edge = middle - inwards * (middle + Screen.Margin.X);
        float open = Math.Max(0, (middle - corner.X - across.X) * inwards / middle);
        corner.X -= inwards * open * Screen.Margin.X;
        corner.Y -= Screen.Margin.Y;
        up.Y += 2 * Screen.Margin.Y;
        uint color = painter.Tint(Color.White);
        painter.QuadEverywhere(page, uv, corner, across, up, color);
        uv = uv with { Right = float.Lerp(uv.Left, uv.Right, Repeated) };
        across *= Repeated;
        while ((corner.X - edge) * inwards > 0)
        {
            corner -= across;
            painter.QuadEverywhere(page, uv, corner, across, up, color);
        }
    }
}

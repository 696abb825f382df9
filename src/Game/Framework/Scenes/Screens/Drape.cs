using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// One half of a curtain, whose inner edge is its right one; the other half is the same, mirrored. In a wide window more cloth hangs
/// outside, and it opens as far as the window goes; in a high one it is longer.
/// </summary>
public sealed class Drape(string cloth) : Image(cloth)
{
    /// <summary>How much of the cloth has folds and patterns that go on when it is repeated: all but the hem.</summary>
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

using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>Paints the look of a control into an area. Shadows and other things may reach beyond the area: the canvas is larger.</summary>
public interface ISkinPainter
{
    void Paint(SKCanvas canvas, SKRect area, bool pressed);
}

/// <summary>
/// The look of a control: one picture for its normal state, and one for its pressed state. Both can be stretched to any size.
/// </summary>
public sealed class Skin(string name, ISkinPainter painter, float side = 80, float border = 34)
{
    /// <summary>How far a pressed button's face, and what stands on it, moves down.</summary>
    public const float PressDepth = 5;

    static readonly Vector4 overhang = new(20, 26, 20, 14);

    public string Name => name;
    public Sprite Sprite => field ??= Paint(name, pressed: false);
    public Sprite Pressed => field ??= Paint(name + "Pressed", pressed: true);

    /// <summary>The style of text on the control.</summary>
    public TextStyle Text { get; init; } = Look.Body;

    /// <summary>Starts drawing both pictures before the control is shown.</summary>
    public void Prepare()
    {
        _ = Sprite;
        _ = Pressed;
    }

    Sprite Paint(string spriteName, bool pressed)
    {
        var area = SKRect.Create(overhang.X, overhang.W, side, side);
        return Sprites.Paint(spriteName, new(side + overhang.X + overhang.Z, side + overhang.Y + overhang.W),
            canvas => painter.Paint(canvas, area, pressed), null, new Vector4(border) + overhang, overhang);
    }
}

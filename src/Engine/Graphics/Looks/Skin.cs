using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>Draws a control over an area; the canvas has room around it for what reaches out.</summary>
public interface ISkinPainter
{
    void Paint(SKCanvas canvas, SKRect area, bool pressed);
}

/// <summary>The look of a control of any size: a stretchable picture at rest, and one pressed in.</summary>
public sealed class Skin(string name, ISkinPainter painter, float side = 80, float border = 34)
{
    /// <summary>How far a pressed button's face, and what stands on it, moves down.</summary>
    public const float PressDepth = 5;

    static readonly Vector4 overhang = new(20, 26, 20, 14);

    public string Name => name;
    public Sprite Sprite => field ??= Paint(name, pressed: false);
    public Sprite Pressed => field ??= Paint(name + "Pressed", pressed: true);

    /// <summary>What text on the control looks like.</summary>
    public TextStyle Text { get; init; } = Look.Body;

    /// <summary>Has the pictures drawn before anybody sees the control.</summary>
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

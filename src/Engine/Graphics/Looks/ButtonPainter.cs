using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A chunky glossy button: a face that stands on a darker edge and goes down when pressed.</summary>
public sealed record ButtonPainter(Color Top, Color Bottom, Color Edge, float Radius = 26) : ISkinPainter
{
    static readonly Color gloss = Color.White.WithAlpha(0.43f);

    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        float down = pressed ? Skin.PressDepth : 0;
        Brush.Shadow(canvas, area, Radius);
        area.Top += down;
        Brush.Box(canvas, area, Radius, Edge);
        var face = Brush.Inner(area, 3, 3, 3, 9 - down);
        Brush.Box(canvas, face, Radius - 3, pressed ? Color.Lerp(Top, Bottom, 0.35f) : Top, Bottom);
        var shine = Brush.Inner(face, 6, 4, 6, 0);
        shine.Bottom = shine.Top + face.Height * 0.36f;
        Brush.Box(canvas, shine, Radius * 0.6f, pressed ? gloss.WithAlpha(0.25f) : gloss);
    }
}

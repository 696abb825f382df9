/*
 * Draws the rounded boxes, outlines, polygons and shadows that painters stack from back to front,
 * as each call paints over earlier ones. No state changes between calls, and the native objects a
 * call makes are disposed of before it returns.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>The basic shapes from which the looks of all controls are painted.</summary>
static class Brush
{
    static readonly SKColor shadow = new(0x2a, 0x10, 0x40, 90);

    public static void Box(SKCanvas canvas, SKRect area, float radius, Color top, Color? bottom = null)
    {
        using var shader = bottom is { } end ? Gradient(area, top, end) : null;
        // A shader replaces the paint's colour but is still multiplied by its alpha, so opaque
        // white leaves the gradient unchanged.
        using var paint = new SKPaint { IsAntialias = true, Color = shader == null ? top.ToSkia() : SKColors.White, Shader = shader };
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    public static void Line(SKCanvas canvas, SKRect area, float radius, float width, Color color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia(), Style = SKPaintStyle.Stroke, StrokeWidth = width };
        // The stroke is centred on the outline: of a width of 5, 2.5 units lie outside the area.
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    public static void Shape(SKCanvas canvas, Color color, params ReadOnlySpan<SKPoint> corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(corners, true);
        using var shape = path.Detach();
        // The stroke rounds the corners and lets the shape reach 2 units beyond them.
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = color.ToSkia(), Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 4, StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(shape, paint);
    }

    public static void Shadow(SKCanvas canvas, SKRect area, float radius, float drop = 7)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        using var paint = new SKPaint { IsAntialias = true, Color = shadow, MaskFilter = blur };
        // SKRect is a struct, so this moves a local copy and not the caller's area. Y grows
        // downwards.
        area.Offset(0, drop);
        canvas.DrawRoundRect(area, radius, radius, paint);
    }

    /// <summary>The area with its edges moved inwards.</summary>
    public static SKRect Inner(SKRect area, float left, float top, float right, float bottom) =>
        new(area.Left + left, area.Top + top, area.Right - right, area.Bottom - bottom);

    static SKShader Gradient(SKRect area, Color top, Color bottom) => SKShader.CreateLinearGradient(
        new(0, area.Top), new(0, area.Bottom), [top.ToSkia(), bottom.ToSkia()], SKShaderTileMode.Clamp);
}

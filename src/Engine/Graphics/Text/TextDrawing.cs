/*
 * Paints the lines of a TextBlock in passes over the whole block, so that the stroke of one line
 * can't cover the letters of another. The caller makes room for Size, then passes the real area to
 * Draw, which centres the text in it. The passes share one paint, and each sets what the one
 * before it changed.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>Paints a block of text: shadow, strokes, then the letters above them all.</summary>
sealed class TextDrawing
{
    /// <summary>The height of capitals and digits, as a share of the font's size. They stand in the middle of their line.</summary>
    public const float CapHeight = 0.714f;

    readonly TextBlock block;
    readonly TextStyle style;
    readonly float scale;
    /// <summary>
    /// The constructor sets the least margin that the effects need; Draw replaces it with what the
    /// area really leaves.
    /// </summary>
    Vector2 margin;

    public TextDrawing(TextBlock block, TextStyle style)
    {
        this.block = block;
        this.style = style;
        // The style's lengths belong to its full size. If 28 was shrunk to 14, strokes and shadows
        // are halved too.
        scale = block.FontSize / style.Size;
        // Half the stroke lies outside the letters. A stroke of 6 with a drop of 2 needs 3 + 2 + 2
        // = 7, before scaling.
        float around = style.StrokeWidth / 2 + style.StrokeDrop + 2;
        if (style.Shadow.A > 0) around += style.ShadowDrop + style.ShadowBlur * 2;
        margin = new(around * scale + block.FontSize * 0.08f, around * scale + block.FontSize * 0.2f);
    }

    public Vector2 Size => block.Size + 2 * margin;

    /// <summary>Draws the text in the middle of an area, which may be a little larger than <see cref="Size"/>.</summary>
    public void Draw(SKCanvas canvas, Vector2 area)
    {
        margin = (area - block.Size) / 2;
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (style.Shadow.A > 0) DrawShadow(canvas, paint);
        if (style.StrokeWidth > 0) DrawStroke(canvas, paint);
        paint.Style = SKPaintStyle.Fill;
        for (int i = 0; i < block.Lines.Count; i++)
        {
            using var shader = style.FillBottom is { } bottom ? Gradient(Baseline(i), bottom) : null;
            paint.Shader = shader;
            // With a shader, only the alpha of the paint's colour counts, so opaque white leaves
            // the gradient as it is.
            paint.Color = shader == null ? style.Fill.ToSkia() : SKColors.White;
            DrawLine(canvas, i, 0, paint);
        }
    }

    void DrawShadow(SKCanvas canvas, SKPaint paint)
    {
        using var blur = style.ShadowBlur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, style.ShadowBlur * scale) : null;
        paint.MaskFilter = blur;
        paint.Color = style.Shadow.ToSkia();
        Outline(paint);
        for (int i = 0; i < block.Lines.Count; i++) DrawLine(canvas, i, style.ShadowDrop * scale, paint);
        // The same paint draws the stroke and the letters next, which must stay sharp.
        paint.MaskFilter = null;
    }

    void DrawStroke(SKCanvas canvas, SKPaint paint)
    {
        paint.Color = style.Stroke.ToSkia();
        Outline(paint);
        for (int i = 0; i < block.Lines.Count; i++)
        {
            // The lowered copy comes first, so that the stroke in its proper place covers it.
            if (style.StrokeDrop > 0) DrawLine(canvas, i, style.StrokeDrop * scale, paint);
            DrawLine(canvas, i, 0, paint);
        }
    }

    void Outline(SKPaint paint)
    {
        paint.Style = style.StrokeWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = style.StrokeWidth * scale;
    }

    void DrawLine(SKCanvas canvas, int index, float drop, SKPaint paint)
    {
        var line = block.Lines[index];
        float room = block.Size.X - line.Width * block.FontSize;
        float x = style.Align switch { TextAlign.Left => 0, TextAlign.Right => room, _ => room / 2 };
        line.Draw(canvas, margin.X + x, Baseline(index) + drop, block.FontSize, paint);
    }

    /// <summary>
    /// Half the height of a capital below the middle of the line. At size 28 and a line height of
    /// 1.2, the first baseline is 16.8 + 10 = 26.8 below the margin.
    /// </summary>
    float Baseline(int index) => margin.Y + block.LineHeight * (index + 0.5f) + block.FontSize * CapHeight / 2;

    /// <summary>
    /// Runs from the top of the capitals to the baseline; parts of letters below that keep the
    /// bottom colour.
    /// </summary>
    SKShader Gradient(float baseline, Color bottom) => SKShader.CreateLinearGradient(
        new(0, baseline - block.FontSize * CapHeight), new(0, baseline),
        [style.Fill.ToSkia(), bottom.ToSkia()], SKShaderTileMode.Clamp);
}

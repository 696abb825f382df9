using System.Numerics;
using SkiaSharp;
using Velmorra.Data;
using Velmorra.Engine.Graphics;

namespace Velmorra.Events;

/// <summary>
/// Tears photos into pieces. Photos with the same number of pieces have the same tears, so that they share the cards for missing pieces.
/// </summary>
static class PhotoCut
{
    public const float Width = 600, Height = 450;

    const float Rim = 5, Step = 8, Beyond = 40, DeepestTear = 14;

    public static string Picture(SpecCollectAlbum photo) => $"Album_{photo.id:00}";

    public static Sprite Piece(SpecCollectAlbum photo, int piece) =>
        Sprites.Cut($"{Picture(photo)} piece {piece}", Picture(photo), Area(photo.max_piece_count, piece), () => Outline(photo.max_piece_count, piece), Rim);

    /// <summary>The card that covers a missing piece. The scale is that of the photo on the screen.</summary>
    public static Sprite Card(int count, int piece, float scale = 1)
    {
        var area = Area(count, piece);
        return Sprites.Paint($"Photo card {piece} of {count}, {scale}", new(area.Width, area.Height), canvas =>
        {
            canvas.Translate(-area.Left, -area.Top);
            canvas.ClipRect(new(0, 0, Width, Height), antialias: true);
            using var outline = Outline(count, piece);
            using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
            using (paint.Shader = SKShader.CreateLinearGradient(
                new(area.Left, area.Top), new(area.Right, area.Bottom), [new(0xfffbe8c8), new(0xffe9c894)], SKShaderTileMode.Clamp))
                canvas.DrawPath(outline, paint);
            paint.Shader = null;
            paint.Color = new(0xffdcb47a);
            DrawPaw(canvas, paint, area.MidX, area.MidY);
            (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, Rim, new(0xfffff6e4));
            canvas.DrawPath(outline, paint);
            (paint.StrokeWidth, paint.Color) = (1.5f, new(0xffb98a52));
            canvas.DrawPath(outline, paint);
        }, detail: scale);
    }

    /// <summary>The centre of a piece and of its card, measured from the photo's centre.</summary>
    public static Vector2 Place(int count, int piece)
    {
        var area = Area(count, piece);
        return new(area.MidX - Width / 2, Height / 2 - area.MidY);
    }

    /// <summary>How many pieces lie in each row of a photo.</summary>
    static int[] Rows(int count) => count < 4 ? [count] : count < 9 ? [count / 2, count - count / 2] : [count / 3, count - count / 3 * 2, count / 3];

    static (int Row, int Column) Find(int[] rows, int piece)
    {
        int row = 0, column = piece - 1;
        while (row < rows.Length - 1 && column >= rows[row]) column -= rows[row++];
        return (row, column);
    }

    /// <summary>The part of the photo in which a piece lies, with room for its torn edges.</summary>
    static SKRect Area(int count, int piece)
    {
        int[] rows = Rows(count);
        var (row, column) = Find(rows, piece);
        float width = Width / rows[row], height = Height / rows.Length;
        var area = SKRect.Inflate(SKRect.Create(column * width, row * height, width, height), DeepestTear, DeepestTear);
        return SKRect.Inflate(SKRect.Intersect(area, new(0, 0, Width, Height)), Rim, Rim);
    }

    /// <summary>The torn outline of a piece. This is slow, so it runs on the threads that draw pictures.</summary>
    static SKPath Outline(int count, int piece)
    {
        int[] rows = Rows(count);
        var (row, column) = Find(rows, piece);
        using var photo = Shape([new(0, 0), new(Width, 0), new(Width, Height), new(0, Height)]);
        using var across = Shape(Strip(row, rows.Length, Height, Width, seed: 0));
        using var down = Shape(Strip(column, rows[row], Width, Height, seed: row + 3).Select(static point => new SKPoint(point.Y, point.X)));
        using var band = across.Op(photo, SKPathOp.Intersect);
        return band.Op(down, SKPathOp.Intersect);
    }

    /// <summary>
    /// The outline of one strip of the photo, between two neighbouring tears. The strip is horizontal. For a vertical one, the caller swaps
    /// x and y.
    /// </summary>
    static IEnumerable<SKPoint> Strip(int index, int count, float room, float length, int seed)
    {
        for (float along = -Beyond; along <= length + Beyond; along += Step) yield return new(along, Tear(index, along));
        for (float along = length + Beyond; along >= -Beyond; along -= Step) yield return new(along, Tear(index + 1, along));

        float Tear(int tear, float along)
        {
            if (tear == 0) return -Beyond;
            if (tear == count) return room + Beyond;
            float phase = (seed + tear) * 2.3f;
            return room * tear / count + 8 * MathF.Sin(along * 0.021f + phase)
                + 4 * MathF.Sin(along * 0.057f + phase * 3) + 1.5f * MathF.Sin(along * 0.19f + phase);
        }
    }

    static SKPath Shape(IEnumerable<SKPoint> corners)
    {
        using var shape = new SKPathBuilder();
        shape.AddPoly([.. corners], close: true);
        return shape.Detach();
    }

    static void DrawPaw(SKCanvas canvas, SKPaint paint, float x, float y)
    {
        canvas.DrawOval(x, y + 12, 22, 18, paint);
        canvas.DrawOval(x - 28, y - 6, 8, 11, paint);
        canvas.DrawOval(x - 11, y - 20, 9, 12, paint);
        canvas.DrawOval(x + 11, y - 20, 9, 12, paint);
        canvas.DrawOval(x + 28, y - 6, 8, 11, paint);
    }
}

using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// An art file, with everything that the game must know about it before it is drawn. In an SVG, these are
/// attributes of the root element: width, height, data-pivot="x y", data-border="left bottom right top",
/// data-detail, and data-beyond="left bottom right top". assets/art/README.md explains them.
/// </summary>
sealed record SpriteFile(string Path, Vector2 Size, Vector2 Pivot, Vector4 Border, float? Detail, Vector4 Beyond)
{
    static readonly ConcurrentDictionary<string, SpriteFile> vectors = new(StringComparer.Ordinal);

    /// <summary>
    /// Reads the size and the other attributes of an art file. Those of an SVG are kept in memory, so
    /// it is only read once. Can be called from any thread.
    /// </summary>
    public static SpriteFile Open(string path) => IsVector(path) ? vectors.GetOrAdd(path, ReadVector) : ReadPixels(path);

    static SpriteFile ReadPixels(string path)
    {
        using var codec = SKCodec.Create(path) ?? throw new InvalidDataException($"{path} is no picture");
        return new(path, new(codec.Info.Width, codec.Info.Height), new(0.5f), default, 1 / Screen.Density, default);
    }

    static SpriteFile ReadVector(string path)
    {
        using var reader = XmlReader.Create(path, new() { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var box = Numbers(reader, "viewBox", 4) ?? [0, 0, 64, 64];
        var size = new Vector2(Length(reader, "width") ?? box[2], Length(reader, "height") ?? box[3]);
        if (size.X <= 0 || size.Y <= 0) throw new InvalidDataException($"{path} has no size");
        return new(path, size,
            Numbers(reader, "data-pivot", 2) is [var x, var y] ? new(x, y) : new(0.5f),
            Numbers(reader, "data-border", 4) is [var left, var bottom, var right, var top] ? new(left, bottom, right, top) : default,
            Numbers(reader, "data-detail", 1)?[0],
            Numbers(reader, "data-beyond", 4) is [var before, var below, var behind, var above] ? new(before, below, behind, above) : default);
    }

    /// <summary>Draws the picture into the area from (0, 0) to <see cref="Size"/>.</summary>
    public void Paint(SKCanvas canvas)
    {
        if (!IsVector(Path))
        {
            using var image = SKImage.FromEncodedData(Path);
            canvas.DrawImage(image, new SKRect(0, 0, Size.X, Size.Y), new SKSamplingOptions(SKCubicResampler.Mitchell));
            return;
        }
        using var svg = new SKSvg();
        var picture = svg.Load(Path) ?? throw new InvalidDataException($"{Path} cannot be drawn");
        var area = picture.CullRect;
        canvas.Scale(Size.X / area.Width, Size.Y / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(picture);
    }

    static bool IsVector(string path) => path.EndsWith(".svg", StringComparison.OrdinalIgnoreCase);

    static float? Length(XmlReader reader, string name) =>
        float.TryParse(reader.GetAttribute(name)?.Replace("px", ""), CultureInfo.InvariantCulture, out float value) ? value : null;

    static float[]? Numbers(XmlReader reader, string name, int count)
    {
        if (reader.GetAttribute(name) is not { } text) return null;
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count) throw new InvalidDataException($"{name}=\"{text}\" needs {count} numbers");
        return Array.ConvertAll(parts, part => float.Parse(part, CultureInfo.InvariantCulture));
    }
}

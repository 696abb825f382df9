using System.Numerics;

namespace Velmorra.Engine.Skeletons;

/// <summary>Reads the attachments of a part: pictures to show and areas to touch.</summary>
static class AttachmentReader
{
    public static Attachment Read(PartReader.Part part, PartReader parts, JsonPlace source)
    {
        if (source.IsText) return Picture(part, parts, source.Text, source);
        source.Allow("sprite", "at", "turn", "scale", "size", "bend", "rows", "box", "outline");
        if (source["outline"].Exists) return new BoxAttachment([.. source["outline"].List.Select(corner => corner.Pair)]);
        if (source["box"].Exists) return Box(source["box"]);

        var sprite = parts.FindPicture(source["sprite"].Text, source["sprite"]);
        var at = source["at"].Or(Vector2.Zero);
        float scale = source["scale"].Or(1);
        var place = Frame(part, source["size"].Or(sprite.Size)) * new BonePose(at.X, at.Y, source["turn"].Or(0), scale, scale).Matrix;
        return source["bend"].Exists ? MeshMaker.Bend(sprite, place, part, parts, source) : new PictureAttachment(sprite, place);
    }

    /// <summary>Shows a sprite at its own size, with its pivot on the bone.</summary>
    public static PictureAttachment Picture(PartReader.Part part, PartReader parts, string name, JsonPlace source)
    {
        var sprite = parts.FindPicture(name, source);
        return new(sprite, Frame(part, sprite.Size));
    }

    static BoxAttachment Box(JsonPlace source)
    {
        if (source.List.Select(number => number.Number).ToArray() is not [var x, var y, var width, var height])
            throw source.Error("here should be x, y, width and height");
        return new([new(x, y), new(x + width, y), new(x + width, y + height), new(x, y + height)]);
    }

    /// <summary>The matrix from the unit square to a rectangle whose pivot lies on the bone.</summary>
    static Matrix3x2 Frame(PartReader.Part part, Vector2 size) => Matrix3x2.CreateTranslation(-part.Pivot) * Matrix3x2.CreateScale(size);
}

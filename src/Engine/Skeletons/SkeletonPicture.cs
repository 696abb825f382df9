using System.Numerics;
using SkiaSharp;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// Still pictures of skeletons at rest, painted straight from the art files, so that a card can show a room that isn't
/// loaded. Reading and painting happen on another thread, as for all painted sprites.
/// </summary>
public static class SkeletonPicture
{
    /// <summary>
    /// Pictures an area of a skeleton, like a corner of a room, with rounded corners. The given skins are worn above
    /// the one that always shows.
    /// </summary>
    public static Sprite Of(string skeleton, Vector2 size, float rounding, SKRect area, params string[] skins) => Paint(skeleton, size, skins, canvas =>
    {
        using var frame = new SKRoundRect(new(0, 0, size.X, size.Y), rounding);
        canvas.ClipRoundRect(frame, antialias: true);
        var data = Read(skeleton);
        Draw(canvas, data, size, [SkeletonSkin.DefaultName, .. skins], area);
        if (data.Light is { } light) Shine(canvas, light, size, area);
    });

    /// <summary>
    /// Makes a picture of what one skin shows, such as a single sofa, as large as possible. If there is also a skin
    /// NAME_icon, the picture shows that instead.
    /// </summary>
    public static Sprite OfSkin(string skeleton, Vector2 size, string skin) => Paint(skeleton, size, [skin], canvas =>
    {
        var data = Read(skeleton);
        string icon = $"{skin}_icon";
        Draw(canvas, data, size, [data.FindSkin(icon) == null ? skin : icon], area: null);
    });

    static SkeletonData Read(string skeleton) => SkeletonData.Read(skeleton, Sprites.Measure);

    static Sprite Paint(string skeleton, Vector2 size, string[] skins, Action<SKCanvas> paint) =>
        Sprites.Paint($"{skeleton}, {size.X} x {size.Y}: {string.Join(' ', skins)}", size, paint);

    static void Draw(SKCanvas canvas, SkeletonData data, Vector2 size, string[] skins, SKRect? area)
    {
        var parts = Parts(data, skins);
        if (parts.Count == 0) return;
        var toPicture = ToPicture(size, area ?? Fit(Bounds(parts), size));
        foreach (var part in parts) Draw(canvas, part.Picture, part.Place * toPicture, part.Color);
    }

    /// <summary>Puts the light of the room on what has been drawn so far.</summary>
    static void Shine(SKCanvas canvas, PlaceLight light, Vector2 size, SKRect area)
    {
        using var layer = new SKPaint { BlendMode = SKBlendMode.Modulate };
        canvas.SaveLayer(layer);
        Draw(canvas, light.Picture,
            Matrix3x2.CreateScale(light.Picture.Size) * Matrix3x2.CreateTranslation(light.At - light.Picture.Size / 2) * ToPicture(size, area),
            Color.White);
        canvas.Restore();
    }

    static Matrix3x2 ToPicture(Vector2 size, SKRect shown)
    {
        float scale = size.X / shown.Width;
        return new(scale, 0, 0, -scale, -shown.Left * scale, shown.Bottom * scale);
    }

    /// <summary>The pictures that these skins show, each with the matrix from the unit square to the skeleton.</summary>
    static List<(Sprite Picture, Matrix3x2 Place, Color Color)> Parts(SkeletonData data, string[] skins)
    {
        var bones = MeshMaker.Rest(data.Bones);
        var worn = new SkeletonSkin("");
        foreach (string name in skins)
            if (data.FindSkin(name) is { } skin) worn.Add(skin);
        var parts = new List<(Sprite, Matrix3x2, Color)>();
        for (int i = 0; i < data.Slots.Length; i++)
        {
            var slot = data.Slots[i];
            if (slot.Color.A <= 0) continue;
            switch (worn.Find(i, slot.Shown))
            {
                case PictureAttachment picture: parts.Add((picture.Sprite, picture.Place * bones[slot.Bone], slot.Color)); break;
                case MeshAttachment mesh: parts.Add((mesh.Sprite, mesh.PlaceAtRest(bones), slot.Color)); break;
            }
        }
        return parts;
    }

    static void Draw(SKCanvas canvas, Sprite picture, in Matrix3x2 place, Color color)
    {
        if (ArtFolder.Find(picture.Name) is not { } path) return;
        var file = SpriteFile.Open(path);
        var from = new Matrix3x2(1 / file.Size.X, 0, 0, -1 / file.Size.Y, 0, 1) * place;
        int before = canvas.Save();
        canvas.Concat(new SKMatrix(from.M11, from.M21, from.M31, from.M12, from.M22, from.M32, 0, 0, 1));
        if (color != Color.White)
        {
            using var filter = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.Modulate);
            using var layer = new SKPaint { ColorFilter = filter };
            canvas.SaveLayer(layer);
        }
        file.Paint(canvas);
        canvas.RestoreToCount(before);
    }

    static SKRect Bounds(List<(Sprite Picture, Matrix3x2 Place, Color Color)> parts)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (_, place, _) in parts)
            foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One])
            {
                var at = Vector2.Transform(corner, place);
                (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
            }
        return new(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Extends the bounds of a thing to the shape of the picture. The ends of something very long are cut off.</summary>
    static SKRect Fit(SKRect bounds, Vector2 size)
    {
        const float longest = 1.7f;
        float scale = Math.Max(Math.Min(bounds.Width, bounds.Height * longest) / size.X, bounds.Height / size.Y);
        return SKRect.Create(bounds.MidX - size.X * scale / 2, bounds.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }
}

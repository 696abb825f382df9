using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>How the light of a room falls on its own parts, and on figures that stand in it.</summary>
public sealed partial class Skeleton
{
    /// <summary>
    /// The largest side of an area that gets its light only from its corners, in units. Larger
    /// parts are cut into several areas.
    /// </summary>
    const float LargestCell = 200;

    /// <summary>How far the corners of a part move at most while it only sways, in units. Others are thrown, or wobble.</summary>
    const float Sway = 12;

    Matrix3x2 toPlace;

    /// <summary>The room whose light falls on this figure; null for none.</summary>
    public Skeleton? StandsIn { get; set => Picture.Set(ref field, value); }

    void FindLight(ref SlotPose slot, int bone)
    {
        if (data!.Light is not { } light || slot.Attachment is not PictureAttachment picture) return;
        slot.IsLit = light.Reaches(picture.Sprite);
        slot.Air = slot.IsLit ? light.AirBefore(picture.Sprite, picture.Place * data.Rest[bone]) : 0;
    }

    void FollowLight(in Matrix3x2 mirror)
    {
        if (StandsIn is { } place && Matrix3x2.Invert(place.World, out var into)) toPlace = mirror * World * into;
    }

    Color LightOn(Vector2 at) => data!.Light?.On(at) ?? StandsIn?.data?.Light?.OnPerson(Vector2.Transform(at, toPlace)) ?? Color.White;

    void DrawLit(Painter painter, Sprite sprite, TexturePage page, in Matrix3x2 place, in Matrix3x2 rest, in Matrix3x2 toScreen, Color color, float air)
    {
        int columns = Cells(place.M11, place.M12), rows = Cells(place.M21, place.M22), wide = columns + 1;
        int index = painter.List.IndexCount;
        painter.Mesh(page, wide * (rows + 1), columns * rows * 6, out var vertices, out var indices, out int first, air: air);
        var uv = sprite.Uv;
        for (int i = 0; i < vertices.Length; i++)
        {
            var part = new Vector2(i % wide / (float)columns, i / wide / (float)rows);
            var at = Vector2.Transform(part, place);
            vertices[i] = new(Vector2.Transform(at, toScreen), new(float.Lerp(uv.Left, uv.Right, part.X), float.Lerp(uv.Bottom, uv.Top, part.Y)),
                painter.Tint(color * LightOn(at)));
        }
        for (int i = 0; i < columns * rows; i++)
        {
            int corner = first + i / columns * wide + i % columns;
            DrawList.Join(indices[(i * 6)..], corner, corner + 1, corner + wide + 1, corner + wide);
        }
        if (!painter.CanGoOn) return;
        // Swaying parts stand still beside the screen. Otherwise what lies around the screen would have to be redrawn in each frame.
        bool standsStill = place.M12 != 0 && Sways(place, rest) && Painter.CrossesEdge(rest * toScreen);
        if (place.M12 == 0 || standsStill) GoOn(painter, sprite, standsStill ? rest : place, toScreen, color, air, columns, rows);
        else painter.FlyPart(first, index);
    }

    static bool Sways(in Matrix3x2 place, in Matrix3x2 rest) =>
        Vector2.Distance(place.Translation, rest.Translation) < Sway
        && Vector2.Distance(Vector2.Transform(Vector2.One, place), Vector2.Transform(Vector2.One, rest)) < Sway;

    /// <summary>
    /// Continues a sprite beside the screen, where the window is wider or taller than the game. The continuation is lit like the edges
    /// of the sprite.
    /// </summary>
    void GoOn(Painter painter, Sprite sprite, in Matrix3x2 place, in Matrix3x2 toScreen, Color color, float air, int columns, int rows)
    {
        Vector2 low = Vector2.Transform(place.Translation, toScreen), high = Vector2.Transform(Vector2.One, place * toScreen);
        Span<Color> left = stackalloc Color[rows + 1], right = stackalloc Color[rows + 1];
        for (int row = 0; row <= rows; row++)
        {
            left[row] = painter.Tinted(color * LightOn(Vector2.Transform(new(0, row / (float)rows), place)));
            right[row] = painter.Tinted(color * LightOn(Vector2.Transform(new(1, row / (float)rows), place)));
        }
        Span<Color> below = stackalloc Color[columns + 1], above = stackalloc Color[columns + 1];
        LightLine(painter, below, -low.Y / (high.Y - low.Y) * rows, rows, place, color);
        LightLine(painter, above, (Screen.Height - low.Y) / (high.Y - low.Y) * rows, rows, place, color);
        painter.GoOn(sprite, sprite.Uv, low, high, new(left, right, below, above), air, isPart: true);
    }

    /// <summary>
    /// Calculates how the light tints the sprite along the lower or upper edge of the screen. The sprite is continued beyond that edge in
    /// the same colours.
    /// </summary>
    /// <param name="height">Where the edge cuts the sprite, counted in rows of the sprite's mesh.</param>
    void LightLine(Painter painter, Span<Color> colors, float height, int rows, in Matrix3x2 place, Color color)
    {
        height = Math.Clamp(height, 0, rows);
        int row = Math.Min((int)height, rows - 1);
        for (int i = 0; i < colors.Length; i++)
        {
            float across = i / (colors.Length - 1f);
            Color low = LightOn(Vector2.Transform(new(across, row / (float)rows), place)), high = LightOn(Vector2.Transform(new(across, (row + 1f) / rows), place));
            colors[i] = painter.Tinted(color * Color.Lerp(low, high, height - row));
        }
    }

    static int Cells(float x, float y) => 1 + (int)(MathF.Sqrt(x * x + y * y) / LargestCell);
}

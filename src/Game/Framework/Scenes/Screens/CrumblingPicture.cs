using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// A picture of the whole window, cut into square tiles that jump out and tumble down, first those at the bottom.
/// <see cref="Visual.EffectAmount"/> tells how far this has come, 0 to 1.
/// </summary>
sealed class CrumblingPicture : Image
{
    const float Side = 80, Share = 0.45f;

    protected override void Draw(Painter painter)
    {
        if (Sprite?.Page is not { } page) return;
        if (EffectAmount == 0 && Sprite.Size != Screen.Size + 2 * Screen.Margin)
        {
            // The window has changed since the picture was taken, and may show more now. Soft colours fill that; the tiles cover the rest.
            painter.Fill(Sprite, -Sprite.Size / 2, Sprite.Size, SpriteFill.Stretched);
        }
        int columns = Tiles(Sprite.Size.X), rows = Tiles(Sprite.Size.Y);
        painter.Mesh(page, columns * rows * 4, columns * rows * 6, out var vertices, out var indices, out int first);
        var tile = Sprite.Size / new Vector2(columns, rows);
        var uv = new Vector2(Sprite.Uv.Right - Sprite.Uv.Left, Sprite.Uv.Top - Sprite.Uv.Bottom) / new Vector2(columns, rows);
        uint color = painter.Tint(Color.White);
        for (int i = 0; i < columns * rows; i++)
        {
            // The top row is drawn first, so that falling tiles pass in front of those that still hang.
            int column = i % columns, row = rows - 1 - i / columns;
            var pose = Tumble(column, row, rows)
                * Matrix3x2.CreateTranslation(tile * new Vector2(column + 0.5f, row + 0.5f) - Sprite.Size / 2)
                * painter.ToScreen;
            for (int corner = 0; corner < 4; corner++)
            {
                var side = new Vector2(corner is 1 or 2 ? 1 : 0, corner / 2);
                vertices[i * 4 + corner] = new(Vector2.Transform((side - new Vector2(0.5f)) * tile, pose),
                    new Vector2(Sprite.Uv.Left, Sprite.Uv.Bottom) + uv * (new Vector2(column, row) + side), color);
            }
            DrawList.JoinCorners(indices.Slice(i * 6, 6), first + i * 4);
        }
        painter.ReachOut(page, vertices, indices, first);
    }

    static int Tiles(float length) => (int)MathF.Ceiling(length / Side);

    /// <summary>Where a tile is by now: it swells, turns, falls and shrinks to nothing.</summary>
    Matrix3x2 Tumble(int column, int row, int rows)
    {
        float chance = (column * 7 + row * 13) % 10 / 10f;
        float begin = (1 - Share) * (0.75f * row / (rows - 1) + 0.25f * chance);
        float way = Math.Clamp((EffectAmount - begin) / Share, 0, 1);
        if (way == 0) return Matrix3x2.Identity;
        float size = way < 0.25f ? 1 + way * 0.7f : 1.175f * (1 - (way - 0.25f) / 0.75f);
        float turn = (chance - 0.5f) * 5 * way * way;
        var place = new Vector2((chance - 0.5f) * 220 * way, 130 * way - 620 * way * way);
        return Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(place);
    }
}

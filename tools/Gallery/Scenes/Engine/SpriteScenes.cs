/*
 * Tests sprite drawing in four scenes: plain changes of size, turn and colour, masks, effects, and
 * pictures made from pixels. Each method builds its whole tree at once from loops over a grid, and
 * nothing changes afterwards. Most of the sprites come from Piece, which picks one of six names by
 * its index, so the loops keep that index between 0 and 5.
 */
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

static class SpriteScenes
{
    static readonly string[] pieces = ["R", "G", "B", "Y", "P", "O"];

    public static readonly GalleryScene[] Scenes =
    [
        new("sprites/basics", Basics),
        new("sprites/masks", Masks),
        new("sprites/effects", Effects),
        new("sprites/pixels", Pixels),
    ];

    /// <summary>Sizes, turns, tints, transparency and glow.</summary>
    static SceneObject Basics()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int i = 0; i < pieces.Length; i++)
        {
            // Six columns, 110 apart, from -275 to 275. Each row below uses the same i to step one
            // property.
            float x = -275 + i * 110;
            Add(Piece(i, x, 540));
            Add(Piece(i, x, 430, 1.5f));
            Add(Piece(i, x, 320, 0.5f));
            Add(Piece(i, x, 210, 1.3f, rotation: i * 15));
            // Alpha falls from 1 to 1 - 5 * 0.17 = 0.15, so the last piece can still be seen.
            Add(Piece(i, x, 100, 1.3f, color: Color.White.WithAlpha(1 - i * 0.17f)));
            Add(Piece(i, x, -10, 1.3f, color: Color.Lerp(Color.White, Look.Plum, i / 6f)));
            var glow = Piece(i, x, -120, 1.3f);
            // The same sprite is laid over itself with additive blending, from alpha 0, which adds
            // nothing, up to 1.
            glow.Children.Add(new SpriteRenderer(pieces[i]) { Blend = Blend.Additive, Alpha = i * 0.2f });
            Add(glow);
        }
        Add(Piece(0, -170, -400, 5));
        Add(new SpriteRenderer(pieces[3]) { X = 170, Y = -400, Size = new Vector2(320), FlipX = true });
        return root;

        void Add(SceneObject thing) => root.Children.Add(thing);
    }

    /// <summary>Pieces that are seen only inside a round hole. The same pieces are dimmed outside of it.</summary>
    static SceneObject Masks()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        // A radius of 205 around the middle of a 420 square leaves 5 free on each side, so the
        // smooth rim isn't cut off.
        var hole = Sprites.Paint("GalleryHole", new(420),
            canvas => canvas.DrawCircle(210, 210, 205, new SKPaint { IsAntialias = true, Color = SKColors.White }));
        // This sprite writes the mask that the sprites with MaskUse.Inside are held to, so the
        // large pale rectangle added next appears only as a disc.
        root.Children.Add(new SpriteRenderer(hole) { Mask = MaskUse.Write });
        root.Children.Add(new SpriteRenderer(Solid.Sprite) { Size = new Vector2(720, 900), Color = Color.Hex(0xfff1c2), Mask = MaskUse.Inside });
        for (int i = 0; i < 42; i++)
        {
            // 42 pieces make seven rows of six. For i = 8 the column is 2 and the row is 1, which
            // gives x = -54 and y = -220.
            float x = -270 + i % 6 * 108, y = -330 + i / 6 * 110;
            root.Children.Add(Piece(i % 6, x, y, 1.4f, color: Color.White.WithAlpha(0.25f)));
            // A full copy lies exactly on the faint one. Inside the hole it covers the faint
            // piece, and outside only the faint one is left.
            var inside = Piece(i % 6, x, y, 1.4f);
            inside.Mask = MaskUse.Inside;
            root.Children.Add(inside);
        }
        return root;
    }

    /// <summary>Each effect from nothing to its full amount.</summary>
    static SceneObject Effects()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        Effect[] effects = [Effect.Grey, Effect.Dissolve, Effect.Solid];
        for (int row = 0; row < effects.Length; row++)
            for (int i = 0; i < 6; i++)
                for (int line = 0; line < 2; line++)
                {
                    // The second line starts three kinds further on, so each amount is seen on two
                    // kinds: for i = 4 they are 4 and (4 + 3) % 6 = 1.
                    var piece = Piece((i + line * 3) % 6, -275 + i * 110, 430 - row * 340 - line * 120, 1.6f);
                    piece.Effect = effects[row];
                    // Dividing by 5 makes the sixth column exactly 1, the full amount.
                    piece.EffectAmount = i / 5f;
                    root.Children.Add(piece);
                }
        return root;
    }

    /// <summary>A picture written pixel by pixel, and parts cut from a copied sprite.</summary>
    static SceneObject Pixels()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        var rainbow = new PixelPicture(128, 128);
        // Dividing by 127, the last index, lets the colours reach exactly 1 at the far edge. The
        // alpha makes a chequerboard of 16 pixel squares: at x = 20, y = 0 the sum is 1, which is
        // odd, so it is 0.6.
        for (int y = 0; y < 128; y++)
            for (int x = 0; x < 128; x++)
                rainbow[x, y] = new(x / 127f, y / 127f, 1 - x / 127f, (x / 16 + y / 16) % 2 == 0 ? 1 : 0.6f);
        rainbow.Apply();
        root.Children.Add(new SpriteRenderer(rainbow.Whole("Rainbow", new(0.5f))) { Y = 300, Scale = new(3) });
        // Without a copy the scene ends here and shows only the rainbow.
        if (Sprites.Copy("Y", 4) is not { } star) return root;
        for (int i = 0; i < 4; i++)
        {
            // i % 2 picks the column and i / 2 the row, so i = 3 cuts the quarter that starts at
            // half the width and half the height. The parts are set apart to show the cuts.
            var part = star.Cut($"Part{i}", i % 2 * star.Width / 2, i / 2 * star.Height / 2, star.Width / 2, star.Height / 2);
            root.Children.Add(new SpriteRenderer(part) { X = -160 + i % 2 * 170, Y = -450 + i / 2 * 170, Scale = new(4) });
        }
        return root;
    }

    /// <summary>
    /// The colour is nullable because Color.White can't be a default value; null means white.
    /// </summary>
    static SpriteRenderer Piece(int kind, float x, float y, float scale = 1, float rotation = 0, Color? color = null) =>
        new(pieces[kind]) { X = x, Y = y, Scale = new(scale), Rotation = rotation, Color = color ?? Color.White };
}

/*
 * Renders small scenes without a display and compares single pixels with the expected colours. A
 * test enters its things, Take steps the game and returns a bitmap that the caller must dispose,
 * and Expect looks up a place given in scene units. Scene units start at the middle of the screen
 * with Y upwards, and the screen is 720 by 1280 of them. Tests that need another bitmap size read
 * its pixels directly.
 */
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Platform;
using Xunit;

namespace Velmorra.Tests.Graphics;

/// <summary>Draws small scenes and looks at their pixels.</summary>
public sealed class PictureTests : GameTest
{
    static readonly Color red = Color.Hex(0xff0000), blue = Color.Hex(0x0000ff);

    static SpriteRenderer Box(float x, float size, Color color) => new(Solid.Sprite) { X = x, Size = new Vector2(size), Color = color };

    static SKBitmap Take(int width = 72, int height = 128)
    {
        Sprites.WaitUntilReady();
        GameLoop.Step();
        using var picture = new OffscreenPicture(width, height);
        // The size of the picture can change the density, after which sprites are drawn anew. The
        // second wait and step bring them into the frame that is returned.
        Sprites.WaitUntilReady();
        GameLoop.Step();
        return picture.Take();
    }

    static void Expect(string color, SKBitmap picture, float x, float y = 0)
    {
        // This fits only the default bitmap of 72 by 128, where a pixel covers 10 units. The place
        // -200, 0 becomes pixel 16, 64.
        var pixel = picture.GetPixel((int)((x + 360) / 10), (int)((640 - y) / 10));
        var wanted = SKColor.Parse(color);
        // The differences of the three channels are added up, so 12 is the limit for all of them
        // together. Alpha isn't compared.
        int off = Math.Abs(pixel.Red - wanted.Red) + Math.Abs(pixel.Green - wanted.Green) + Math.Abs(pixel.Blue - wanted.Blue);
        Assert.True(off < 12, $"at {x}, {y}: {pixel} instead of {wanted}");
    }

    [OffscreenFact]
    public void ColoursBlendAddAndChange()
    {
        Enter(Box(0, 720, blue));
        Enter(Box(-200, 100, red.WithAlpha(0.5f)));
        var glow = Enter(Box(0, 100, red));
        glow.Blend = Blend.Additive;
        var grey = Enter(Box(200, 100, Color.White));
        grey.Sprite = Sprites.Paint("TestYellow", new(10), canvas => canvas.Clear(SKColors.Yellow));
        grey.Effect = Effect.Grey;
        grey.EffectAmount = 1;

        using var picture = Take();

        Expect("#0000ff", picture, 100);
        Expect("#800080", picture, -200);
        Expect("#ff00ff", picture, 0);
        // Yellow has full red and green. With the usual luma weights, 0.299 + 0.587 of 255 gives
        // 226, which is e2. A plain mean would give aa.
        Expect("#e2e2e2", picture, 200);
    }

    [OffscreenFact]
    public void TheMaskShowsOnlyWhatLiesInside()
    {
        Enter(Box(0, 200, Color.White)).Mask = MaskUse.Write;
        Enter(Box(0, 600, red)).Mask = MaskUse.Inside;
        Enter(Box(250, 60, blue));

        using var picture = Take();

        Expect("#ff0000", picture, 80, 80);
        // This place lies in the red square, which reaches to 300, but outside the mask, which
        // ends at 100. The blue box uses no mask, so it is seen although it lies outside too.
        Expect("#000000", picture, 150);
        Expect("#0000ff", picture, 250);
    }

    /// <summary>
    /// The shine runs across all nine parts of a panel as one band. AddUV1 tells each part where it lies on the panel. Without it
    /// there is no shine.
    /// </summary>
    [OffscreenFact]
    public void AShineRunsOverAWholeGraphic()
    {
        var sprite = Sprites.Paint("TestFrame", new(30), canvas => canvas.Clear(SKColors.Black), border: new(10));
        var places = new AddUV1();
        Enter(new Image(sprite) { Size = new(600, 200), Y = 200, Effect = Effect.Shine, EffectAmount = 0.5f, Components = { new AddUV1() } });
        Enter(new Image(sprite) { Size = new(600, 200), Y = -200, Effect = Effect.Shine, EffectAmount = 0.5f, Components = { places } });
        using (var both = Take()) Expect("#808080", both, 0, -200);
        // Only the lower image loses its shine. The upper one keeps its own AddUV1 and shows that
        // the effect still works in the same frame.
        places.IsOn = false;

        using var picture = Take();

        Expect("#808080", picture, 0, 200);
        // Black at these places proves that the shine is a band in the middle and not an even
        // tint.
        foreach (int x in new[] { -280, -150, 150, 280 }) Expect("#000000", picture, x, 200);
        Expect("#000000", picture, 0, -200);
    }

    [OffscreenFact]
    public void AnEnlargedPictureKeepsItsColourUpToTheEdge()
    {
        var sprite = Sprites.Paint("TestWhite", new(8), canvas => canvas.Clear(SKColors.White));
        Enter(new SpriteRenderer(sprite) { Scale = new(50) });

        using var picture = Take();

        // The picture is 8 * 50 = 400 units wide and ends at 200 on each side. These two places
        // fall into its outermost rows and columns of pixels, and 206 into the first column
        // beyond, so a colour that fades at the edge would show.
        Expect("#ffffff", picture, -195, 195);
        Expect("#ffffff", picture, 194, -194);
        Expect("#000000", picture, 206);
    }

    [OffscreenFact]
    public void PicturesAreDrawnAnewWhenTheDensityChanges()
    {
        var sprite = Sprites.Paint("TestDensity", new(100), canvas => canvas.Clear(SKColors.Lime));
        Enter(new SpriteRenderer(sprite));
        Enter(new TextRenderer("MMM", new() { Fill = red, Size = 300, Weight = FontWeight.ExtraBold }) { Y = 300 });
        using (Take()) { }
        var before = sprite.Page;

        // A pixel now covers 2 units instead of 10, so the sprite must get a new page.
        using var picture = Take(360, 640);

        Assert.NotSame(before, sprite.Page);
        Assert.Equal(SKColors.Lime, picture.GetPixel(180, 320));
        // Row 170 is where Y 300 lies: (640 - 300) / 2. The exact red must occur somewhere in it,
        // which only a stroke of the letters can give.
        Assert.Contains(Enumerable.Range(0, 360), x => picture.GetPixel(x, 170) == SKColors.Red);
    }

    [OffscreenFact]
    public void WhatSpansTheScreenGoesOnBesideItInAWideWindow()
    {
        Enter(new SpriteRenderer(Solid.Sprite) { Size = Screen.Size, Color = Color.Hex(0x00ff00) });
        Enter(new SpriteRenderer(Solid.Sprite) { Size = new(200, 1280), Color = red });
        // The art for the sides may not be ready in the first wide frames, so only the second
        // picture is checked.
        using (Take(256)) { }

        using var picture = Take(256);

        // The game fills the columns from 92 to 164. The picture continues on both sides, darker towards the edges.
        Assert.Equal(SKColors.Red, picture.GetPixel(128, 64));
        Assert.Equal(SKColors.Lime, picture.GetPixel(95, 64));
        foreach (int distance in (int[])[2, 40, 90])
        {
            var left = picture.GetPixel(92 - distance, 64);
            // Close to the game the green is almost full, and further out it must be darker but
            // still visible.
            Assert.InRange(left.Green, distance > 30 ? 90 : 240, distance > 30 ? 240 : 255);
            // The red stripe fills only columns 118 to 137. Red at the sides would mean that the
            // middle of the screen was repeated there.
            Assert.Equal((0, 0), (left.Red, left.Blue));
            // 92 - distance and 163 + distance are equally far from the game's edges, so both
            // sides must darken alike.
            Assert.InRange(picture.GetPixel(163 + distance, 64).Green - left.Green, -4, 4);
        }
    }

    [OffscreenFact]
    public void WhatReachesPastTheScreenIsSeenThereAsItIs()
    {
        Enter(new SpriteRenderer(Sprites.Paint("TestOverhang", new(920, 1280), canvas =>
        {
            canvas.Clear(SKColors.Red);
            // The green part is as wide as the screen. The 100 red units on each side become 10
            // pixels beyond it, in columns 82 to 91 and 164 to 173, where 86 and 170 are checked.
            canvas.DrawRect(100, 0, 720, 1280, new() { Color = SKColors.Lime });
        })));
        using (Take(256)) { }

        using var picture = Take(256);

        Assert.Equal(SKColors.Lime, picture.GetPixel(95, 64));
        foreach (int x in (int[])[86, 170]) Assert.InRange(picture.GetPixel(x, 64).Red, 200, 255);
    }

    [OffscreenFact]
    public void ACopyOfTheScreenShowsTheFrameInWhichItWasAsked()
    {
        var box = Enter(Box(0, 200, red));
        var copy = ScreenCopy.Take();
        // The copy was asked for before this frame, which must be drawn while the box is still
        // there.
        using (Take()) { }
        box.Destroy();
        Enter(new SpriteRenderer(copy) { Size = Screen.Size });

        using var picture = Take();

        // The box is gone by now, so the red can only come from the copy. The box reached up to
        // 100, so the copy must be black at 200.
        Expect("#ff0000", picture, 0);
        Expect("#000000", picture, 0, 200);
    }
}

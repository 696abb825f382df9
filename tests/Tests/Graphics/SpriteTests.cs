using System.Numerics;
using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Graphics;

public sealed class SpriteTests : GameTest
{
    [Fact]
    public void AMissingSpriteIsNothingAndIsNamedOnce()
    {
        var log = new List<string>();
        Log.Written += (text, _, _) => log.Add(text);

        Assert.Null(Sprites.Get("NoSuchSprite"));
        Assert.Null(Sprites.Get("NoSuchSprite"));
        Assert.Null(Sprites.Get("../pieces/R"));

        Assert.Single(log, text => text.Contains("NoSuchSprite"));
    }

    [Fact]
    public void EveryPictureOfTheGameCanBeDrawn()
    {
        var errors = new List<string>();
        Log.Written += (text, _, _) => errors.Add(text);
        var names = Sprites.NamesIn("").ToList();

        Sprites.Prefetch(names);
        Sprites.WaitUntilReady();

        Assert.NotEmpty(names);
        Assert.Empty(errors);
        Assert.All(names, name => Assert.NotNull(Sprites.Get(name)!.Page));
    }

    /// <summary>Otherwise a popup would open without its picture, and a heart that changes would be gone for a frame.</summary>
    [Fact]
    public void AnEnlargedPictureShowsItsIconUntilItIsReady()
    {
        var icon = Sprites.Get("Icon_Life")!;
        Sprites.WaitUntilReady();

        var large = Sprites.Large("Icon_Life", 333)!;
        Assert.Equal((icon.Page, icon.Uv), (large.Page, large.Uv));

        Sprites.WaitUntilReady();
        Assert.NotEqual((icon.Page, icon.Uv), (large.Page, large.Uv));
    }

    /// <summary>
    /// Whoever drags the window's edge slowly passes many sizes. If each were drawn in full, the last one would only come seconds later. If
    /// their pages were kept, they would take up hundreds of megabytes.
    /// </summary>
    [Fact]
    public void SizesThatTheWindowHasLeftAreNeitherDrawnNorKept()
    {
        const int Pictures = 200;
        int drawn = 0;
        var dragging = new Lock();
        // Forgets the pictures of earlier tests, which would all be drawn again too. The first call only marks them.
        Sprites.ReleaseUnused();
        Sprites.ReleaseUnused();
        for (int i = 0; i < Pictures; i++) Sprites.Paint($"Dragged {i}", new(8), _ => { lock (dragging) drawn++; });
        Sprites.WaitUntilReady();
        var old = PageOf("Dragged 0");

        drawn = 0;
        lock (dragging)
            foreach (float density in (float[])[1.2f, 1.4f, 1.6f]) Screen.SetDensity(density);
        Sprites.WaitUntilReady();

        // Each thread may have begun one that was still needed then.
        Assert.InRange(drawn, Pictures, 2 * Pictures);
        Frames(2);
        Assert.False(old.IsAlive);

        static WeakReference PageOf(string name) => new(Sprites.Paint(name, default, _ => { }).Page);
    }

    [Fact]
    public void WhatCodeDrawsCannotTakeThePlaceOfAPicture()
    {
        var skins = typeof(Look).GetFields().Select(field => field.GetValue(null)).OfType<Skin>().ToList();

        Assert.Throws<ArgumentException>(() => Sprites.Paint("Toast", new(10), _ => { }));
        Assert.NotEmpty(skins);
        Assert.All(skins, skin => skin.Prepare());
    }

    [Fact]
    public void PixelsAreReadAsWrittenAndCutFromTheLowerLeft()
    {
        using var picture = new PixelPicture(4, 8);
        var half = new Color(1, 0.5f, 0, 0.5f);
        picture[1, 0] = half;

        Assert.InRange(Vector4.Distance(Parts(picture[1, 0]), Parts(half)), 0, 0.02f);
        Assert.Equal(0, picture[1, 7].A);
        Assert.Equal(new UvRect(0.25f, 0.5f, 0.75f, 1), picture.Cut("cut", 1, 0, 2, 4).Uv);

        static Vector4 Parts(Color color) => new(color.R, color.G, color.B, color.A);
    }

    [Theory]
    [InlineData(1, 64)]
    [InlineData(0.5625f, 36)]
    [InlineData(0.57f, 37)]
    public void CopiedPixelsCoverTheWholePictureAtAnyDensity(float density, int pixels)
    {
        Sprites.Paint("TestCell", new(64), canvas => canvas.Clear(SKColors.Red));
        using var copy = Sprites.Copy("TestCell", density)!;
        Assert.Equal((pixels, pixels), (copy.Width, copy.Height));
    }

    [Fact]
    public void APictureFinishedAsAGameEndsIsThereInTheNext()
    {
        var sprite = Sprites.Paint("Late", new(10), static canvas => canvas.Clear());
        Thread.Sleep(100);
        GameLoop.Reset();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return sprite.Page != null;
        }, TimeSpan.FromSeconds(10)));
    }
}

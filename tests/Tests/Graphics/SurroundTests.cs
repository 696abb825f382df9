using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Graphics;

public class SurroundTests : GameTest
{
    /// <summary>
    /// In a wide window, sides without art of their own are filled with the outermost edges of the room's picture. If they took
    /// more of the picture, the window in the room's wall would appear again on each side.
    /// </summary>
    [Fact]
    public void AWindowMadeWideShowsNothingOfTheMiddleAtItsSides()
    {
        var room = Enter(new SpriteRenderer("Ep01_Room")).Sprite!;
        Sprites.WaitUntilReady();
        GameLoop.Step();
        Screen.SetMargin(new(400, 0));
        GameLoop.Step();

        var sides = Picture.Surround;
        Assert.True(sides.VertexCount > 0);
        foreach (var batch in sides.Batches.Where(batch => batch.State.Page == room.Page))
            for (int i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i++)
            {
                float at = (sides.Vertices[sides.Indices[i]].Uv.X - room.Uv.Left) / (room.Uv.Right - room.Uv.Left);
                Assert.InRange(Math.Min(at, 1 - at), 0, 0.05f);
            }
    }

    /// <summary>
    /// A picture of sky and meadow has a fence at its edges. When the window is made wide or tall, the art beyond them isn't ready at once. The
    /// rest of the window then shows the sky's and the meadow's colours; the fence would become a bar across it. They are as pale as the picture.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, 0.4f)]
    [InlineData(true, 0.4f)]
    public void UntilItsArtIsReadyAWindowIsFilledWithSoftColours(bool isTall, float paleness)
    {
        const float Margin = 400;
        Color sky = Color.Hex(0x4080ff), meadow = Color.Hex(0x40a020);
        using var picture = new PixelPicture(72, 128, pixelsPerUnit: 0.1f);
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++) picture[x, y] = x == 40 || y == 40 ? Color.White : y < 64 ? meadow : sky;
        var land = picture.Whole("Land", new(0.5f));
        land.Distant = new("Not drawn yet", land.Size, land.Pivot);
        Enter(new SpriteRenderer(land) { Effect = Effect.Solid, EffectAmount = paleness });
        Screen.SetMargin(isTall ? new(0, Margin) : new(Margin, 0));
        GameLoop.Step();

        var list = Picture.Surround;
        Assert.False(Shows(list, land));
        foreach (float distance in new[] { 5, 200, Margin - 5 })
            Assert.Equal(1, Cover(list, isTall ? new(410, Margin - distance) : new(Margin - distance, 410)), 0.01f);
        var colors = list.Vertices[..list.VertexCount].Select(static vertex => vertex.Color).ToList();
        Assert.Contains(Color.Lerp(sky, Color.White, paleness).Packed, colors);
        Assert.Contains(Color.Lerp(meadow, Color.White, paleness).Packed, colors);
    }

    /// <summary>
    /// The prologue's pictures are prefetched while the title is shown, and many players maximize the window then. Each picture must
    /// have its sides when it is first shown. Otherwise its edges would be stretched there for a moment.
    /// </summary>
    [Theory]
    [InlineData("Prologue_8", 1)]
    [InlineData("Prologue_9", 1.5f)]
    public void ArtFromBeforeTheWindowWasMadeWideHasItsSidesAtOnce(string name, float density)
    {
        var picture = Sprites.Get(name);
        Screen.SetMargin(new(400, 0));
        Screen.SetDensity(density);
        GameLoop.Step();
        Sprites.WaitUntilReady();

        Enter(new SpriteRenderer(picture));
        GameLoop.Step();

        Assert.True(Picture.Surround.VertexCount > 0);
        Assert.True(Sprites.Ready, $"The sides of {name} are only drawn now");
    }

    /// <summary>While the scenes change, a picture of the old one stays up. If the window grows meanwhile, it must still show that scene's sides.</summary>
    [Fact]
    public void AGrowingWindowKeepsTheSidesOfTheSceneThatEnds()
    {
        Screen.SetMargin(new(400, 0));
        var screen = Enter(SceneLoading_Dissolve.Build());
        screen.Active = true;
        GameLoop.Step();
        ScreenCopy.DeliverWindow(new(152, 128));

        Screen.SetMargin(new(410, 0));
        GameLoop.Step();

        Assert.True(Shows(Picture.Surround, screen.Get<SceneLoading_Dissolve>()!.loadingTexture!));
    }

    /// <summary>
    /// The blurred room behind a level goes on beside the screen also if the player makes the window wide during the level. Its edges
    /// would otherwise be stretched there until the game ends.
    /// </summary>
    [Fact]
    public void AWindowMadeWideShowsHowTheRoomBehindALevelGoesOn()
    {
        const string Room = "Room_Kitchen";
        const float Blur = 3.5f;
        Enter(new SpriteRenderer(Sprites.Soft(Room, Blur, Color.Clear)) { Size = Screen.Size });
        Sprites.WaitUntilReady();
        Screen.SetMargin(new(400, 0));
        GameLoop.Step();
        Sprites.WaitUntilReady();
        GameLoop.Step();

        var sides = Sprites.Soft($"{Room}_Distant", Blur, Color.Clear)!;
        Assert.True(Shows(Picture.Surround, sides));
    }

    /// <summary>
    /// A door stands across the right edge of the screen, which cuts off 70 of its 100 units. In a wide window it goes on where it was cut.
    /// </summary>
    [Theory]
    [InlineData(690, 790, 0.3f)]
    [InlineData(790, 690, 0.7f)]
    public void WhatStandsAcrossTheEdgeGoesOnAlsoIfMirrored(float left, float right, float cut)
    {
        var visual = Enter(new SpriteRenderer("SkipDoors_Door1"));
        var door = visual.Sprite!;
        Sprites.WaitUntilReady();
        Screen.SetMargin(new(200, 0));
        var painter = new Painter();
        painter.Begin(Picture.CentredView);
        painter.Aim(visual, 1, null);

        painter.GoOn(door, door.Uv, new(left, 0), new(right, 500), EdgeColors.Plain([Color.White, Color.White]), isPart: true);

        var nearest = painter.Surround.List.Vertices[..painter.Surround.List.VertexCount].ToArray().MinBy(vertex => vertex.Position.X);
        Assert.Equal(cut, (nearest.Uv.X - door.Uv.Left) / (door.Uv.Right - door.Uv.Left), 0.01f);
    }

    /// <summary>
    /// A tall window continues the picture above and below the game's screen. Things that wait outside the screen, like hidden
    /// tabs, must not be continued.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-2000, false)]
    [InlineData(2000, false)]
    public void InAHigherWindowOnlyWhatIsOnTheScreenGoesOn(float height, bool goesOn)
    {
        Enter(new SpriteRenderer("Ep01_Room") { Position = new(0, height, 0) });
        Sprites.WaitUntilReady();
        Screen.SetMargin(new(0, 400));
        GameLoop.Step();

        Assert.Equal(goesOn, Picture.Surround.VertexCount > 0);
    }

    /// <summary>
    /// In a window as tall as 9:20, the picture goes on above and below the game's screen. No line of it may be stretched, which would
    /// look like a stripe, and no gap may be left.
    /// </summary>
    [Theory]
    [InlineData("Room_House")]
    [InlineData("Prologue_12")]
    [InlineData("SkipDoors_Hall")]
    [InlineData("Ep04_Room")]
    public void ATallWindowShowsHowAPictureGoesOn(string name)
    {
        const float Margin = 160;
        // As art that was prefetched before the window grew.
        Sprites.Get(name);
        Screen.SetMargin(new(0, Margin));
        Enter(new SpriteRenderer(name));
        Sprites.WaitUntilReady();
        GameLoop.Step();

        var list = Picture.Surround;
        var bands = new List<(float Bottom, float Top)>();
        for (int i = 0; i < list.IndexCount; i += 3)
        {
            var corners = new[] { 0, 1, 2 }.Select(corner => list.Vertices[list.Indices[i + corner]]).ToArray();
            float bottom = corners.Min(corner => corner.Position.Y), top = corners.Max(corner => corner.Position.Y);
            bool isSeen = bottom < Margin || top > Margin + Screen.Height;
            if (!isSeen || top < 0 || bottom > 2 * Margin + Screen.Height) continue;
            Assert.True(corners.Max(corner => corner.Uv.Y) > corners.Min(corner => corner.Uv.Y), $"A line of {name} is drawn out from {bottom} to {top}");
            bands.Add((bottom, top));
        }
        AssertCovered(bands, 0, Margin);
        AssertCovered(bands, Margin + Screen.Height, 2 * Margin + Screen.Height);
    }

    /// <summary>
    /// A room reaches a little beyond the screen. In a window that has just become tall, the room must fill the rest too, although the art
    /// for that isn't drawn yet.
    /// </summary>
    [Fact]
    public void AWindowMadeTallIsFilledAtOnce()
    {
        const float Margin = 160, Reach = 80;
        var visual = Enter(new SpriteRenderer("Ep01_Room"));
        Sprites.WaitUntilReady();
        Screen.SetMargin(new(0, Margin));
        var painter = new Painter();
        painter.Begin(Picture.CentredView);
        painter.Aim(visual, 1, null);

        var room = visual.Sprite!;
        painter.GoOn(room, room.Uv, new(0, -Reach), new(Screen.Width, Screen.Height + Reach), EdgeColors.Plain([Color.White, Color.White]), isPart: true);

        var heights = painter.Surround.List.Vertices[..painter.Surround.List.VertexCount].ToArray().Select(static vertex => vertex.Position.Y).ToList();
        Assert.True(heights.Min() <= 0 && heights.Max() >= 2 * Margin + Screen.Height);
    }

    /// <summary>
    /// When night falls over the garden, a veil darkens it. The veil is a few pixels large. Its blurred version, with which pictures go on above
    /// and below the screen, is almost clear, so the sky there would stay as bright as by day.
    /// </summary>
    [Fact]
    public void NightFallsOverAllOfATallWindow()
    {
        Screen.SetMargin(new(0, 160));
        Enter(new Skeleton("Ep03")).Play(0, "LV08_01_01_on");
        Sprites.WaitUntilReady();
        for (int i = 0; i < 60; i++) GameLoop.Step();
        Assert.True(Shows(Picture.Surround, Sprites.Get("Dusk_Air")!));
    }

    /// <summary>
    /// Sparks and people go on beside the screen of a wide window, where the dim behind a popup darkens them as it does on the screen. A person
    /// who still waits there for an entrance isn't seen.
    /// </summary>
    [Theory]
    [InlineData(0, 360, true)]
    [InlineData(420, -60, true)]
    [InlineData(620, -260, false)]
    [InlineData(0, 100, false)]
    public void WhatReachesOverTheEdgeIsSeenWholeOnceItsOwnerIsOnTheScreen(float owner, float part, bool isSeen)
    {
        Screen.SetMargin(new(400, 0));
        Enter(new SceneObject { X = owner, SeenBeyond = 300, Children = { new SpriteRenderer("Fx_Star") { X = part, SortingOrder = -1 } } });
        Enter(new Rect(Screen.Width, Screen.Height) { Children = { new Image(Color.Black.WithAlpha(0.5f)) { Anchors = Anchors.Fill } } });
        Sprites.WaitUntilReady();
        GameLoop.Step();

        Assert.Equal(isSeen ? [Blend.Normal, Blend.Atop] : [], Picture.Flights.Batches.Select(static batch => batch.State.Blend));
    }

    /// <summary>Rays on a page that slides away would be twice as bright beside the screen if they were drawn there in both ways.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void RaysOfASlidingPageAreSeenOnlyOnce(float turn)
    {
        Screen.SetMargin(new(400, 0));
        Enter(new Rect(Screen.Width, Screen.Height) { X = 100, SeenBeyond = 240, Children = { new Image("Fx_Rays", 1000, 1000) { Rotation = turn } } });
        Sprites.WaitUntilReady();
        GameLoop.Step();

        Assert.Equal((0, 4), (Picture.Surround.VertexCount, Picture.Flights.VertexCount));
    }

    /// <summary>
    /// A bar along the foot of the screen goes on beside it. A popup that is a little wider than the screen, while it opens or closes, is no
    /// bar: it would flash across the whole window.
    /// </summary>
    [Theory]
    [InlineData(720, 1, true)]
    [InlineData(PopupFrame.Wide, 1.1f, false)]
    public void OnlyWhatIsMadeAsWideAsTheScreenIsABar(float width, float scale, bool goesOn)
    {
        Screen.SetMargin(new(400, 0));
        Enter(new Rect(Screen.Width, Screen.Height) { Children = { new Panel(Look.Frame, width, 300) { Scale = new(scale) } } });
        Sprites.WaitUntilReady();
        GameLoop.Step();

        Assert.Equal(goesOn, Picture.Surround.VertexCount > 0);
    }

    /// <summary>When levels are skipped, the heroine runs through a gate. It comes close, but it must not appear again on both sides.</summary>
    [Fact]
    public void WhatComesCloseIsNotMirroredBesideTheScreen()
    {
        Screen.SetMargin(new(400, 0));
        var hall = Enter(new Skeleton("SkipDoors"));
        hall.Play(0, "start");
        Sprites.WaitUntilReady();
        var gate = Sprites.Get("SkipDoors_Gate")!;
        bool isSeen = false;
        for (int i = 0; i < 180; i++)
        {
            GameLoop.Step();
            Sprites.WaitUntilReady();
            isSeen |= Shows(Picture.Flights, gate);
            Assert.False(Shows(Picture.Surround, gate), $"The gate is mirrored in frame {i}");
        }
        Assert.True(isSeen);
    }

    /// <summary>
    /// When a living room is tidied up, a sheet is thrown off the armchair at the edge of the screen, and must not be cut there. A tree that
    /// only sways stands still beside the screen, where it would have to be drawn in each frame.
    /// </summary>
    [Theory]
    [InlineData("Ep02", "LV00_01", true)]
    [InlineData("Ep03", "BE", false)]
    public void WhatIsThrownFliesOutOfTheScreen(string room, string build, bool flies)
    {
        Screen.SetMargin(new(400, 0));
        var skeleton = Enter(new Skeleton(room));
        skeleton.Wear(build);
        skeleton.Play(0, build);
        Sprites.WaitUntilReady();
        bool isSeen = false;
        for (int i = 0; i < 50; i++)
        {
            GameLoop.Step();
            isSeen |= Picture.Flights.IndexCount > 0;
        }
        Assert.Equal(flies, isSeen);
    }

    /// <summary>
    /// Outside the screen a picture consists of several parts: beside it a sharp and a blurred one, above it the picture itself and the art
    /// that continues it. While it fades out, they must not cover more together than the picture does on the screen, or they would shine
    /// where they meet.
    /// </summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(40, false)]
    [InlineData(200, false)]
    [InlineData(40, true)]
    [InlineData(62, true)]
    [InlineData(120, true)]
    public void AFadingPictureIsEquallyClearOutsideTheScreen(float distance, bool isTall)
    {
        const float Margin = 400, Alpha = 0.5f;
        Screen.SetMargin(isTall ? new(0, Margin) : new(Margin, 0));
        Enter(new SpriteRenderer("Room_House") { Alpha = Alpha, Scale = new(isTall ? 1.1f : 1) });
        Sprites.WaitUntilReady();
        GameLoop.Step();
        var at = isTall ? new Vector2(100, Margin + Screen.Height + distance) : new(Margin - distance, 100);
        Assert.Equal(Alpha, Cover(Picture.Surround, at), 0.03f);
    }

    /// <summary>How much all that is drawn at a place covers together, from 0 to 1.</summary>
    static float Cover(DrawList list, Vector2 at)
    {
        float through = 1;
        for (int i = 0; i < list.IndexCount; i += 3)
        {
            Vertex a = list.Vertices[list.Indices[i]], b = list.Vertices[list.Indices[i + 1]], c = list.Vertices[list.Indices[i + 2]];
            float whole = Area(a.Position, b.Position, c.Position);
            float shareA = Area(at, b.Position, c.Position) / whole, shareB = Area(a.Position, at, c.Position) / whole, shareC = 1 - shareA - shareB;
            if (whole != 0 && shareA > 0 && shareB > 0 && shareC > 0)
                through *= 1 - ((a.Color >> 24) * shareA + (b.Color >> 24) * shareB + (c.Color >> 24) * shareC) / 255;
        }
        return 1 - through;
    }

    static float Area(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static bool Shows(DrawList list, Sprite sprite)
    {
        foreach (var batch in list.Batches)
            foreach (int number in list.Indices.AsSpan(batch.FirstIndex, batch.IndexCount))
                if (batch.State.Page == sprite.Page && IsIn(sprite.Uv, list.Vertices[number].Uv)) return true;
        return false;
    }

    static bool IsIn(UvRect area, Vector2 at) => at.X >= area.Left && at.X <= area.Right && at.Y >= area.Top && at.Y <= area.Bottom;

    static void AssertCovered(List<(float Bottom, float Top)> bands, float from, float to)
    {
        foreach (var (bottom, top) in bands.Order())
            if (bottom <= from) from = Math.Max(from, top);
        Assert.True(from >= to, $"Nothing lies above {from}");
    }
}

/*
 * Uses each booster on a small board and checks which cells it changes and that play can go on
 * afterwards. Boards are written with the top row first, while cells count from the bottom left,
 * so (2, 1) lies in the last row but one. CreateBooster starts the work and locks input; Finish
 * runs frames until the booster has gone and the lock is off.
 */
using Module_3Match;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Match3;

public class BoosterTests : BoardTest
{
    /// <summary>
    /// From (2, 1) the hammer empties that one cell, the darts the whole of row 1, and the roller
    /// column 2 in all four rows.
    /// </summary>
    [Theory]
    [InlineData(Booster.Type.Hammer, "#### /# ###/##.##/#####")]
    [InlineData(Booster.Type.Darts, "#### /# ###/...../#####")]
    [InlineData(Booster.Type.Roller, "##.# /# .##/##.##/##.##")]
    public void AToolHitsItsCellsPastHoles(Booster.Type type, string after)
    {
        Play(["#### ", "# ###", "#####", "#####"]);
        Board.CreateBooster((2, 1), type);
        Assert.True(Board.isInputLock);
        Finish();
        Assert.Equal(after, string.Join('/', Rows()));
    }

    [Fact]
    public void TheRollerCarriesPaintUpwards()
    {
        Play(["R", "#", "G", "b", "Y"], "F2::9");
        Board.CreateBooster((0, 4), Booster.Type.Roller);
        Finish();
        // Listed from row 0 up. The paint starts in row 1, so row 0 stays bare and rows 2 and 4
        // receive it. Row 3 holds a # and takes none, but doesn't stop the roller from carrying
        // paint past it.
        Assert.Equal([false, true, true, false, true], Enumerable.Range(0, 5).Select(y => Cell(0, y).ExistSpread()));
    }

    [Fact]
    public void TheShufflerWaitsForTheBoardAndKeepsEveryPiece()
    {
        Play(["RGBYP", "YPRGB", "RGBYP", "YPRGB"]);
        var before = Picture().Order();
        // One cell in the Transform state keeps the board from being at rest. The picture taken
        // after 60 frames must differ from the one soon after release, so the shuffle can't have
        // been over before.
        Cell(0, 0).SetState(SlotObject.SlotState.Transform, isMatchInvoke: false);
        Board.CreateBooster((0, 0), Booster.Type.Shuffler);
        Frames(60);
        string held = Picture();
        Cell(0, 0).SetState(SlotObject.SlotState.Normal, isMatchInvoke: false);
        Frames(5);
        Assert.NotEqual(held, Picture());
        Assert.Equal(before, Picture().Order());
        Finish();
    }

    /// <summary>The shuffler's arrows grow over half the board. With the few pixels of the icon on its button, they would be blurred there.</summary>
    [Fact]
    public void TheArrowsOfTheShufflerAreSharp()
    {
        Play(["RGBYP", "YPRGB", "RGBYP", "YPRGB"]);
        Board.CreateBooster((0, 0), Booster.Type.Shuffler);
        Frames(40);
        Sprites.WaitUntilReady();
        var arrows = Board.workingBoosters.Single().Object.GetDown<SpriteRenderer>()!;
        var picture = arrows.Sprite!;
        // The width of the arrows in texture pixels: their share of the page times the page's
        // width. They may be drawn at most a tenth wider, so a picture of 256 pixels may cover up
        // to 281.6 units.
        float pixels = (picture.Uv.Right - picture.Uv.Left) * picture.Page!.Width;
        Assert.InRange(arrows.DirectionToWorld(new(picture.Size.X, 0)).Length(), 250, pixels * 1.1f);
    }

    /// <summary>Plays on until the booster is done and the player may go on.</summary>
    static void Finish()
    {
        // The limit of 400 frames makes a booster that never ends fail at the check below and not
        // hang the run.
        for (int i = 0; i < 400 && Board.workingBoosters.Count > 0; i++) Frames(1);
        Settle();
        Assert.Empty(Board.workingBoosters);
        Assert.False(Board.isInputLock);
    }
}

using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Plain pieces that turn into other things.</summary>
public class ConversionTests : BoardTest
{
    [Fact]
    public void TheMovesThatAreLeftTurnIntoSpecialsWhichAllGoOff()
    {
        Play(["RGBYPRGB", "YPRGBYPR", "RGBYP#GB", "YPRGBYPR", "RGBYPRGB", "2PRG3YPR"], "O1::1", moves: 6, refill: true);
        Cell(5, 3).info.OnCrush(new(null));
        int made = 0;
        Level.AddEvent(InGameManager.EventType.Spawn, e =>
        {
            if (Level.state == InGameManager.GameState.Stop && e.block is Block_4x1 or Block_3x3) made++;
        });
        Settle();
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
        Settle(3600);
        Assert.True(made >= 6, $"{made} specials");
        Assert.Empty(Board.GetSpecialBlocks());
    }

    /// <summary>
    /// A tap skips the show in which the moves that are left turn into special pieces. No cell and no piece stays locked, and no
    /// moves stay on the display.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(100)]
    [InlineData(190)]
    public void ATapEndsTheLastShowAtOnceAndTheBoardComesToRest(int frames)
    {
        Play(["RGBYPRGB", "YPRGBYPR", "RGBYPRGB"], moves: 6);
        Level.ModePanel = Enter(new Label(new TextStyle())).Add(new IngameModePanel());
        Level.ModePanel.text = (Label)Level.ModePanel.Object;
        Level.isSuccess = true;
        Level.SetState(InGameManager.GameState.Stop);
        Frames(frames);
        Assert.Single(Board.workingActivates.OfType<BlockConverterStageEnd>());
        InputQueue.Press(1, 1);
        GameLoop.Step();
        Assert.Empty(Board.workingActivates.OfType<BlockConverterStageEnd>());
        Settle();
        Assert.Equal("0", Level.ModePanel.text.Text);
    }

    [Fact]
    public void APickyConverterTakesAllOrNoneAndHoldsNoLevelUp()
    {
        Play(["#R#G#B#"]);
        var converter = Convert("4-S3:");
        converter.isWaitIfCannotCreateExactAmount = true;
        Settle();
        Assert.Equal("#R#G#B#", Picture());
        Assert.True(Level.IsGameStoppable());

        Piece(0, 0).Delete(isActivateCollect: false);
        Board.CreateBlock((0, 0), new("N", "Y"));
        Frames(120);
        Assert.Equal("33#3#3#", Picture());
        Assert.True(converter.isEnd);
    }

    [Fact]
    public void PiecesThatAreGivenBackCanBeHitAgain()
    {
        Play(["#R#G#B#"]);
        var converter = Convert("2-N:O");
        converter.isNeedToWait = true;
        Frames(10);
        Assert.True(converter.isReady);
        converter.OnDespawn();
        Settle();
        Assert.All(Board.GetBlocks(new("N"), isSearchableCheck: true),
            piece => Assert.Equal((1, BlockObject.BlockState.Normal), (piece.info!.level, piece.State)));
        Assert.Equal(3, Level.TargetAssistant!.GetNormalTargetRandom(Time.Frame + 1, 9, isExceptOrange: true).Count);
    }

    /// <summary>Gifts and boosters land on free pieces. If there are too few, pieces under a rope serve as well.</summary>
    [Theory]
    [InlineData(2, "2,0 3,0")]
    [InlineData(3, "0,0 1,0 2,0 3,0")]
    public void WhatIsGivenLandsOnFreePieces(int count, string places)
    {
        Play(["RGBY"]);
        foreach (int x in new[] { 0, 1 }) Board.CreateBlock((x, 0), new("O17", "1"));
        var seen = Enumerable.Range(1, 40).SelectMany(frame => Level.TargetAssistant!.GetNormalTargetRandom(Time.Frame + frame, count, isPatternCheck: true));
        Assert.Equal(places, string.Join(' ', seen.Select(piece => piece.obj!.slot!.index).Distinct().OrderBy(at => at.X).Select(at => $"{at.X},{at.Y}")));
    }

    /// <summary>
    /// An island is a small group of cells apart from the rest of the board. A special piece there could never meet another one. So
    /// given pieces must land elsewhere, even on pieces that the player could soon match.
    /// </summary>
    [Theory]
    [InlineData(12, "RGBY RG", "BYRG YB", "GRYB   R")]
    [InlineData(6, "YBRY RG", "RRGR YB")]
    public void WhatIsGivenKeepsOffIslands(int count, params string[] rows)
    {
        Play(rows);
        for (int frame = 1; frame <= 40; frame++)
        {
            var given = Level.TargetAssistant!.GetNormalTargetRandom(Time.Frame + frame, count, isPatternCheck: true);
            Assert.Equal(count, given.Distinct().Count());
            Assert.All(given, piece => Assert.InRange(piece.obj!.slot!.index.X, 0, 3));
        }
    }

    [Fact]
    public void TheTopLineTurnsFirst()
    {
        Play(["R##G", "BYPR"]);
        Board.CreateActivate((1, 0), Activates.Common_BlockConvert_Normal_Top, "3");
        Settle();
        Assert.Equal(3, Rows()[1].Count("BYPR".Contains));
        Assert.DoesNotContain(Rows()[0], char.IsLetter);
    }

    /// <summary>
    /// A converter flies to a piece to change it, but the piece vanishes on the way. The converter must change another piece, or
    /// end if there is none.
    /// </summary>
    [Theory]
    [InlineData("R#G", "3#.")]
    [InlineData("R##", ".##")]
    public void AFlyingConverterTurnsOnePieceOrLeavesABoardWithoutAny(string row, string left)
    {
        Play([row]);
        var flyer = Board.CreateActivate((1, 0), Activates.Vexa_BlockConvert_BonusSystem, "S3:")!;
        Frames(4);
        Piece(row[2] == 'G' ? 2 : 0, 0).Delete(isActivateCollect: false);
        Settle();
        Assert.Equal(left, Picture());
        Frames(40);
        Assert.False(flyer.Object.IsRunning);
    }

    /// <summary>
    /// A rocket may hit a piece at any moment while the piece changes into another. The piece must count once for the goal.
    /// </summary>
    [Theory]
    [InlineData(Activates.Common_BlockConvert_Normal_Top, "3", 60)]
    [InlineData(Activates.Special_5x1, "S2:", 100)]
    public void APieceThatIsHitWhileItTurnsCountsOnce(Activates kind, string parameter, int frames)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            GameLoop.Reset();
            Play(["R#Y#B", "#####"], "N:R:9");
            Board.CreateActivate((1, 0), kind, parameter);
            Frames(frame);
            Cell(0, 1).info.OnCrush(new(null, despawnDelay: 0.3f, nearCrush: false, specialCrush: true));
            Settle();
            Assert.Equal((frame, 8), (frame, Level.GetRemainMissionCount("NR")));
            if (kind == Activates.Common_BlockConvert_Normal_Top) Assert.Equal((frame, 3), (frame, Board.GetBlocks(new("O3"), false).Count));
        }
    }

    static BlockConverterAnywhere Convert(string what) =>
        (BlockConverterAnywhere)Board.CreateActivate((0, 0), Activates.Common_BlockConvert_Normal_All, what)!;
}

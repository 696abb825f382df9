/*
 * Checks that visual effects follow the pieces and cells they belong to, and that they end in
 * time. Some effects arise from play itself, such as the copy at a hole or the fire of a bomb;
 * others are built by Show from a small template, so that a test can set their fields directly.
 * Cells are 64 units wide, which the expected positions rely on. Most checks come a few frames
 * after a change, because effects move and end as the game loop runs.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Xunit;
using Drawn = Velmorra.Engine.Drawing.Picture;

namespace Velmorra.Tests.Match3;

public class EffectTests : BoardTest
{
    [Fact]
    public void ACopyLeavesTheCellAboveAHoleWhileThePieceComesOutBelow()
    {
        Play(["R", "T", "."]);
        var piece = Piece(0, 2);
        Frames(5);
        var copy = Cell(0, 2).Object.GetDown<Effect_FakeBlockDrop>()!;
        Assert.Same(Cell(0, 0), piece.slot);
        Assert.InRange(piece.Object.Y, 1, 63);
        // The piece already belongs to the bottom cell and sinks towards it from one cell above,
        // while the copy sinks out of the top cell by the same amount. With the piece at 40, the
        // copy is at -24.
        Assert.Equal(piece.Object.Y - 64, copy.Object.Y);
        Settle();
        Assert.Null(Cell(0, 2).Object.GetDown<Effect_FakeBlockDrop>());
    }

    [Fact]
    public void TheCopyGoesWithAPieceThatIsCrushedInTheHole()
    {
        Play(["R", "T", "."]);
        Frames(5);
        Piece(0, 0).Delete(isActivateCollect: false);
        Frames(1);
        Assert.Null(Cell(0, 2).Object.GetDown<Effect_FakeBlockDrop>());
    }

    /// <summary>Effects and activations wait in a pool that outlives the level, so they mustn't refer to its board any more.</summary>
    [Fact]
    public void TheNextLevelForgetsTheBoardOfTheLast()
    {
        var cell = PlayAndLeave();
        Frames(2);
        Play(["RG"]);
        Frames(2);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The second collection frees what was still held for finalizers during the first.
        GC.Collect();
        Assert.False(cell.IsAlive);

        // Without inlining, no local variable of this method can keep the old board alive in the
        // caller. The four special pieces are set off first, so that their effects and activations
        // have been in use before the board is destroyed.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference PlayAndLeave()
        {
            Play(["4GBY", "R2GB", "GR3R", "BYG-"], refill: true);
            foreach (var (x, y) in new[] { (0, 3), (1, 2), (2, 1), (3, 0) })
            {
                Cell(x, y).info.OnClick();
                Settle();
            }
            Scenes.Active.Children.Single(thing => thing.Name == "Board").Destroy();
            return new(Board.slotList[0]);
        }
    }

    [Fact]
    public void AnOutlineRunsRoundTheHintedCellsUntilABlockLeaves()
    {
        Play(["RRGR", "GBYB"]);
        var outline = Show<Effect_LineRender>(() =>
        {
            var line = new LineRenderer();
            return new() { Components = { new Effect_LineRender { line = line, despawndelay = 5 } }, Children = { line } };
        });
        // The hint moves the piece from (3, 1) to (2, 1), so the match will fill columns 0 to 2 of
        // row 1.
        outline.hint = new(Cell(3, 1), Cell(2, 1), new() { targetSlots = [Cell(0, 1), Cell(1, 1), Cell(3, 1)] });
        Frames(2);
        var corner = Cell(0, 1).Object.World.Translation + new Vector2(-32, 32);
        // Points in cell widths from the top left corner of (0, 1): down the left side, along the
        // bottom to 3, up, and back along the top. Column 3, which the piece leaves, stays
        // outside.
        Assert.Equal("<0, 0> <0, -1> <1, -1> <2, -1> <3, -1> <3, 0> <2, 0> <1, 0>",
            string.Join(' ', outline.line.Points.Select(point => (point - corner) / 64)));
        // The outline must end in the same call, long before its own delay of 5 runs out.
        Piece(0, 0).Delete(isActivateCollect: false);
        Assert.False(outline.Object.IsRunning);
    }

    [Fact]
    public void AGlowFadesFromItsCellWhileItsDelayRuns()
    {
        Play(["RG"]);
        var glow = Show<Effect_SlotGlow>(() =>
        {
            var light = new SpriteRenderer("Fx_Glow");
            return new() { Components = { new Effect_SlotGlow { sr = light } }, Children = { light } };
        }, delay: 0.5f);
        // At 60 frames a second, 15 frames are half of the 0.5 second delay, so the glow is partly
        // faded. After 35 frames the delay is over and it must be gone.
        Frames(15);
        Assert.InRange(glow.sr.Alpha, 0.1f, 0.9f);
        Frames(20);
        Assert.False(glow.Object.IsRunning);
    }

    [Fact]
    public void AHintsGlowStaysOnWhatMovesAndGoesWithTheHint()
    {
        Play(["RRGR", "GBYB"]);
        // The list is filled by hand so that there is a hint for Clear to take away. The glow must
        // then end although its own delay of 5 has not run out.
        Level.HintAssistant!.hintList = Level.HintAssistant.GetHintList();
        var glow = Show<Effect_HintGlow>(() => new() { Components = { new Effect_HintGlow { despawndelay = 5 } } });
        glow.SetTarget(Piece(3, 1).Object);
        Piece(3, 1).Object.X = 20;
        Frames(2);
        Assert.Equal(Piece(3, 1).Object.WorldPosition, glow.Object.WorldPosition);
        Level.HintAssistant.Clear();
        Frames(2);
        Assert.False(glow.Object.IsRunning);
    }

    /// <summary>
    /// Builds an effect of type T from the given look and starts it on cell (0, 0). The cast holds
    /// only if the look contains a component of that type.
    /// </summary>
    static T Show<T>(Func<SceneObject> look, float delay = 0) where T : Effect =>
        (T)Board.CreateEffect((0, 0), new Template(typeof(T).Name, look), createDelay: delay)!;

    [Fact]
    public void APokedBlockIsInFrontForASecondAndNeverStaysThere()
    {
        Play(["#RGR", "GGRG"]);
        var visual = Piece(0, 1).resourceObject!.SpriteAssistant!;
        int order = visual.sr[0].SortingOrder;
        Cell(0, 1).info.OnClick();
        Frames(30);
        Cell(0, 1).info.OnClick();
        Frames(40);
        // This is 70 frames after the first poke but 40 after the second, so the second must have
        // started the time anew. Deleting the piece then has to restore the order at once.
        Assert.Equal(order + 50, visual.sr[0].SortingOrder);
        Piece(0, 1).Delete(isActivateCollect: false);
        Assert.Equal(order, visual.sr[0].SortingOrder);
    }

    /// <summary>Some frames of the fire must be drawn before the first box breaks, even on a slow machine.</summary>
    [Theory]
    [InlineData("3%%%%", 60)]
    [InlineData("3%%%%", 20)]
    [InlineData("33%%%", 60)]
    [InlineData("33%%%", 20)]
    public void TheFireOfABombIsSeenBeforeTheBoxesBreak(string row, int framesPerSecond)
    {
        Play([row, "%%%%%"]);
        var box = (Block_Box)Piece(2, 1)!.info!;
        Frames(30);
        // Four vertices make one drawn quad. The count of the board at rest is the base from which
        // the fire's share is measured.
        int atRest = Drawn.List.VertexCount / 4, drawn = atRest, before = atRest;
        if (row[1] == '3') Swap(0, 1, 1, 1);
        else Cell(0, 1).info.OnClick();
        for (int i = 0; i < 60 && box.level == 3; i++)
        {
            // Keeps the count of the previous frame, so when the loop ends, it belongs to the last
            // frame in which the box was still whole. More than 20 extra quads there mean that the
            // fire was seen first.
            before = drawn;
            GameLoop.Step(1f / framesPerSecond);
            drawn = Drawn.List.VertexCount / 4;
        }
        Assert.Equal(2, box.level);
        Assert.True(before > atRest + 20);
    }
}

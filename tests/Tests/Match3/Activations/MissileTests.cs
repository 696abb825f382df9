/*
 * Checks how guided missiles choose a target, share targets, change them in flight and land.
 * Launch creates the activation directly on a cell, without a special piece being matched. The
 * missile picks its target some frames later with the help of the level's TargetAssistant, which
 * the tests also ask directly to learn what the next missile would aim at. The last test needs no
 * board play and moves a carried load by hand.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Match3;

public class MissileTests : BoardTest
{
    static void Launch(int x, int y, Activates kind = Activates.Special_2x2) => Board.CreateActivate((x, y), kind);

    [Fact]
    public void TakesWhatTheMissionsNeed()
    {
        Play(["#G#B#", "#P###", "#####", "###R#", "Y####"], "N:R:5");
        Launch(0, 4);
        Settle();
        // The one red piece, at (3, 1), is what the goal needs, so it alone disappears, and the
        // count falls from 5 to 4.
        Assert.Equal(["#G#B#", "#P###", "#####", "###.#", "Y####"], Rows());
        Assert.Equal(4, Level.GetRemainMissionCount("NR"));
    }

    [Fact]
    public void TellsWhereItFliesToAndThatItHasNoTarget()
    {
        Play(["#R#"], "N:R:5");
        var missile = (GuidedMissile)Board.CreateActivate((0, 0), Activates.Special_2x2)!;
        // No target has been chosen yet in the frame of the launch, so the index and position are
        // null and not a default cell.
        Assert.Equal((true, null, null), (missile.IsTargetMissing(), missile.getTargetIndex(), missile.getTargetPosition()));
        Frames(4);
        Assert.Equal((false, new Int2(1, 0), Cell(1, 0).Object.WorldPosition),
            (missile.IsTargetMissing(), missile.getTargetIndex(), missile.getTargetPosition()));
        Assert.True(Level.TargetAssistant!.IsTargetableSlot(Cell(1, 0)));
        // Being chosen by the missile leaves the cell open to others. It is the entry in this list
        // that closes it.
        Level.TargetAssistant.AddFromTargetSlotList(Cell(1, 0));
        Assert.False(Level.TargetAssistant.IsTargetableSlot(Cell(1, 0)));
        Piece(1, 0).Delete(isActivateCollect: false);
        Assert.Equal((true, null, null), (missile.IsTargetMissing(), missile.getTargetIndex(), missile.getTargetPosition()));
    }

    [Fact]
    public void NoMoreAimAtAThingThanItTakesUntilTheFirstArrives()
    {
        Play(["RGB%YPR"], "O1::5");
        for (int x = 0; x < 3; x++) Launch(x * 2, 0);
        var box = Piece(3, 0).info!;
        Frames(20);
        Assert.Equal(3, box.level);
        // The box takes three hits and three missiles are on their way to it, so a fourth would
        // have to aim at a plain piece. As soon as one hit has landed, the box may be chosen
        // again.
        Assert.IsType<Block_Normal>(Aim());
        for (int frame = 0; box.level == 3; frame++)
        {
            // Ends the test after 200 frames if no missile ever hits the box, which would
            // otherwise loop for ever.
            Assert.True(frame < 200, "no missile came");
            GameLoop.Step();
        }
        Assert.Same(box, Aim());

        static Block? Aim() => Level.TargetAssistant!.GetMissionTargetBlock((0, 0), Time.Frame + 1, "");
    }

    [Fact]
    public void LooksForAnotherTargetWhenItsOwnIsGone()
    {
        Play(["RGBYPRGB", "YPRG#YPR"], "O1::5");
        Launch(0, 0);
        Frames(25);
        Piece(4, 0).Delete(isActivateCollect: false);
        Piece(7, 0).Delete(isActivateCollect: false);
        // The new box at (7, 0) needs one hit. The missile is already in flight and has to turn to
        // it after its first target at (4, 0) is gone.
        Board.CreateBlock((7, 0), new("O1", "1"));
        Settle();
        // The cell may be empty or refilled by now; a null passes this check as well.
        Assert.IsNotType<Block_Box>(Cell(7, 0).Blocks[Layer.Block]?.info);
    }

    /// <summary>
    /// The goal is grass, and only the missile's own cell has any. A missile never aims at its own cell, but must still land
    /// somewhere.
    /// </summary>
    [Theory]
    [InlineData(Activates.Special_2x2_3x3)]
    [InlineData(Activates.Special_2x2_4x1H)]
    [InlineData(Activates.Special_2x2_4x1V)]
    public void WithASpecialOnBoardItComesDownEvenIfOnlyItsOwnCellIsWorthIt(Activates kind)
    {
        Play(["##R##", "#####", "G#,#B", "#####", "##Y##"], "F1::1");
        Launch(2, 2, kind);
        Settle();
        // The board starts without a dot, so one can appear only where something was hit. The
        // place is left open.
        Assert.Contains('.', Picture());
    }

    [Fact]
    public void WhatItCarriesSwingsAgainstTheFlight()
    {
        var missile = Enter(new SceneObject());
        var load = Enter(new Skeleton("Load"));
        load.Components.Add(new BalanceWeight(missile, load));
        var bone = load.FindBone("Move_bone")!;
        Assert.Equal(-90, bone.Rotation);

        List<float> swing = [];
        foreach (float way in new[] { 64, -64, 0 })
        {
            missile.X += way;
            GameLoop.Step(0.02f);
            swing.Add(MathF.Round(bone.Rotation, 1));
        }
        // Each step counts by itself: 64 to the right turns the bone by -21.7 degrees from its
        // rest at -90, 64 to the left by +21.7, and a step without movement brings it straight
        // back.
        Assert.Equal([-111.7f, -68.3f, -90], swing);
    }
}

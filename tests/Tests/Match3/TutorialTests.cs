/*
 * Plays a level with a two-step tutorial through pointer input, and checks how a step's text is
 * read and written. Drag finds its screen points through the level's camera, and runs frames
 * between press, move and release so that the game meets them one after another.
 */
using System.Numerics;
using Module_3Match;
using Velmorra.Engine.Input;
using Xunit;

namespace Velmorra.Tests.Match3;

public class TutorialTests : BoardTest
{
    static Vector2 Place(int x, int y)
    {
        var at = Cell(x, y).Object.WorldPosition;
        return Level.CameraAssistant!.MainCam.WorldToScreen(new(at.X, at.Y));
    }

    /// <summary>
    /// With the same cell as start and end, this is a tap.
    /// </summary>
    static void Drag(int x, int y, int toX, int toY)
    {
        var (from, to) = (Place(x, y), Place(toX, toY));
        InputQueue.Press(from.X, from.Y);
        Frames(2);
        InputQueue.MoveTo(to.X, to.Y);
        Frames(2);
        InputQueue.Release(to.X, to.Y);
        Frames(30);
    }

    /// <summary>First the red line by the piece above it, then a tap on the rocket.</summary>
    [Fact]
    public void OnlyTheTaughtMoveGoesThroughAndTheNextWaitsForTheBoard()
    {
        // Row 0 is the lowest, so the rocket at 4,0 is the last sign of the second string.
        Play(["GYRYG", "RRBR-"], tutorials: "2,0:2,1-2,0-U-Match-0.8/4,0-4,0-N");
        var tutorial = Level.TutorialAssistant!;
        var before = Rows();
        Drag(2, 0, 1, 0);
        Drag(3, 0, 3, 1);
        Drag(4, 0, 4, 0);
        Assert.Equal((before[0], before[1], 20), (Rows()[0], Rows()[1], Level.move.Count));

        Drag(2, 1, 2, 0);
        Assert.Equal(19, Level.move.Count);
        // The match is still playing out, so the second step isn't current until the board has
        // settled.
        Assert.Null(tutorial.CurrentTutorial);
        Settle();
        Frames(5);
        Assert.Equal(TutorialInfo.MoveType.N, tutorial.CurrentTutorial?.type);

        Drag(4, 0, 4, 0);
        Assert.Equal(18, Level.move.Count);
        Assert.False(tutorial.IsActive);
    }

    /// <summary>
    /// A step that ends after its second part is written with X, an empty part and 1 for the rest.
    /// </summary>
    [Theory]
    [InlineData("3,4:3,5-3,4-U-Match-0.8", "3,4:3,5-3,4-U-Match-0.8")]
    [InlineData("1,1:1,2-1,1", "1,1:1,2-1,1-X--1")]
    public void AStepIsReadAndWritten(string text, string written) => Assert.Equal(written, new TutorialInfo(text).ToString());
}

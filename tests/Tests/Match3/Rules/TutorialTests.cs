using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

public class TutorialTests : BoardTest
{
    /// <summary>The lesson has two steps: complete the red line with the piece above it, then tap the rocket.</summary>
    [Fact]
    public void OnlyTheTaughtMoveGoesThroughAndTheNextWaitsForTheBoard()
    {
        Play(["GYRYG", "RRBR-"], tutorials: "2,0:2,1-2,0-U-Match-0.8/4,0-4,0-N");
        var tutorial = Level.TutorialAssistant!;
        var before = Rows();
        Move((2, 0), (1, 0));
        Move((3, 0), (3, 1));
        Move((4, 0), (4, 0));
        Assert.Equal((before[0], before[1], 20), (Rows()[0], Rows()[1], Level.move.Count));

        Move((2, 1), (2, 0));
        Assert.Equal(19, Level.move.Count);
        Assert.Null(tutorial.CurrentTutorial);
        Settle();
        Frames(5);
        Assert.Equal(TutorialInfo.MoveType.N, tutorial.CurrentTutorial?.type);

        Move((4, 0), (4, 0));
        Assert.Equal(18, Level.move.Count);
        Assert.False(tutorial.IsActive);
    }

    /// <summary>
    /// The first step's move hits the crate beside the row, and may break it. The second step must be left out only if the board no
    /// longer has what it needs.
    /// </summary>
    [Theory]
    [InlineData("RRBR%", "4,0-4,0-N-UseHammer", true)]
    [InlineData("RRBR#", "4,0-4,0-N-UseHammer", false)]
    [InlineData("RRBR%", "0,0-0,0-N-Rocket", false)]
    [InlineData("RRBR%", "0,0-0,0-N-Hammer", true)]
    public void OnlyALessonThatTheBoardHasSpoiltIsLeftOut(string row, string second, bool comes)
    {
        Play(["GYRYG", row], tutorials: "2,0:2,1-2,0-U-Match/" + second);
        Move((2, 0), (2, 1));
        Settle();
        Frames(5);
        Assert.Equal(comes, Level.TutorialAssistant!.CurrentTutorial != null);
        Assert.Equal(comes, Level.TutorialAssistant.IsActive);
    }

    /// <summary>A mistake of the designer must not lock the level.</summary>
    [Theory]
    [InlineData("0,0-0,0-U-Match", false)]
    [InlineData("9,9-9,9-N-Match", false)]
    [InlineData("1,0-1,0-N-Match", false)]
    [InlineData("1,0-1,0-B-Match", false)]
    [InlineData("0,0-0,0-L-Match/2,0:2,1-2,0-U-Match", true)]
    public void AFirstStepThatCannotBeFollowedIsLeftOut(string steps, bool hasAnother)
    {
        Play(["GYRYG", "RRBRG"], tutorials: steps);
        Assert.Equal(hasAnother, Level.TutorialAssistant!.IsActive);
        Move((2, 0), (2, 1));
        Assert.Equal(19, Level.move.Count);
    }

    /// <summary>
    /// The first step's move breaks the box that the second step would highlight. The piece that falls into the box's cell must not
    /// be highlighted.
    /// </summary>
    [Fact]
    public void ABoxThatIsGoneIsNotLifted()
    {
        Play(["GYRYG", "RRBR#"], tutorials: "2,0:2,1-2,0-U-Match/3,0:4,0-3,0-X-Box");
        Move((2, 0), (2, 1));
        Settle();
        Frames(5);
        var tutorial = Level.TutorialAssistant!;
        Assert.Equal((tutorial.tutorialLayer, tutorial.defaultLayer), (LayerAt((3, 0)), LayerAt((4, 0))));
    }

    /// <summary>
    /// The press of a slow drag ends the first step. The drag goes on while the second step is shown, which nobody has read yet or which points
    /// at a booster's button, and must not end that too.
    /// </summary>
    [Theory]
    [InlineData("Hammer")]
    [InlineData("Box")]
    public void ASlowDragEndsOnlyOneStep(string second)
    {
        Play(["GYRYG", "RRBRG"], tutorials: $"2,0-2,0-X-Match/2,0-2,0-X-{second}");
        Frames(40);
        Drag((2, 0), [.. Enumerable.Repeat((2, 0), 30), (2, 1)]);
        Frames(30);
        Assert.Equal((second, 20), (Level.TutorialAssistant!.CurrentTutorial?.text, Level.move.Count));
    }

    static int LayerAt(Int2 place) => BoardManager.Instance.GetSlot(place)!.Object.Layer;

    static void Move((int, int) from, (int, int) to)
    {
        Drag(from, to);
        Frames(30);
    }

    [Theory]
    [InlineData("3,4:3,5-3,4-U-Match-0.8", "3,4:3,5-3,4-U-Match-0.8")]
    [InlineData("1,1:1,2-1,1", "1,1:1,2-1,1-X--1")]
    public void AStepIsReadAndWritten(string text, string written) => Assert.Equal(written, new TutorialInfo(text).ToString());
}

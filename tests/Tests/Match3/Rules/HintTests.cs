/*
 * Tests the search for possible moves and the hint shown to an idle player, both as the
 * assistant's current hint and as the animation state of the blocks.
 */
using Xunit;

namespace Velmorra.Tests.Match3;

public class HintTests : BoardTest
{
    /// <summary>All moves on the board, as from>to, and the rank of the shape that each of them makes.</summary>
    [Theory]
    [InlineData("GRG/RYR/YGY", "(1, 1)>(1, 0) 4, (1, 2)>(1, 1) 4")]
    [InlineData("RRGRR/YBRGB/GYBYG", "(1, 2)>(2, 2) 4, (2, 1)>(2, 2) 0, (3, 2)>(2, 2) 4")]
    [InlineData("-|/GB", "(0, 1)>(1, 1) 1000")]
    [InlineData("GB/BG", "")]
    public void EveryMoveIsFoundOnce(string board, string moves)
    {
        Play(board.Split('/'));
        // A lower rank is better: five in a row has 0, three in a row 4, and swapping two specials
        // 1000.
        var found = Level.HintAssistant!.GetHintList().hints.Select(hint => $"{hint.fromSlot.index}>{hint.toSlot.index} {hint.match.priority}");
        Assert.Equal(moves, string.Join(", ", found.Order()));
    }

    [Fact]
    public void AnIdlePlayerSeesTheBestMoveFirst()
    {
        Play(["RRGRR", "YBRGB", "GYBYG", "GBYYB", "RBGBY", "YRRGR"]);
        var hints = Level.HintAssistant!;
        // Stops two frames short of the 240 after which the hint is due; the four frames that
        // follow go past it.
        Frames(60 * 4 - 2);
        Assert.False(hints.IsCurrentHintExist());
        Frames(4);
        Assert.True(hints.IsCurrentHintExist());
        // Lifting the red piece at (2, 4) completes the top row with five reds, the best rank.
        Assert.Equal(0, hints.hintList.specialHints[0].match.priority);
        Assert.True(IsShown);

        // Any change to the board may make the hint stale, so it must go within two frames.
        Piece(0, 0).Delete(isActivateCollect: false);
        Frames(2);
        Assert.False(hints.IsCurrentHintExist());
        Assert.False(IsShown);
    }

    [Fact]
    public void WhileABoosterWaitsForItsPlaceNoHintIsShown()
    {
        Play(["RRGRR", "YBRGB", "GYBYG", "GBYYB", "RBGBY", "YRRGR"]);
        Frames(60 * 5);
        Assert.True(IsShown);
        // Any object can hold the input, here the test itself. The same object must be removed
        // later, and then the idle wait has to pass before the hint returns.
        Board.inputHolders.Add(this);
        Frames(2);
        Assert.False(IsShown);
        Frames(60 * 5);
        Assert.False(IsShown);

        Board.inputHolders.Remove(this);
        Frames(60 * 5);
        Assert.True(IsShown);
    }

    /// <summary>
    /// Reads the state of the animators, so it tells what is seen, apart from what the assistant
    /// has stored.
    /// </summary>
    bool IsShown => Board.GetBlocks().Any(block => block.resourceObject!.Animator!.StateName() == "hint");
}

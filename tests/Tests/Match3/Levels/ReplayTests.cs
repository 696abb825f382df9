using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>
/// Plays a whole level from its seed and moves, and compares the board after each. Stored replays and competitions rest on this:
/// when it fails, the order of the board's random draws has changed.
/// </summary>
public class ReplayTests : BoardTest
{
    const string Replayed = """
        moves    8
        colours  red, green, blue, yellow
        drops    vase 1 weight 3 at most 2
        goals    box all, grass all, blue 14
        legend
          #  box 1
          :  piece on grass 1
        board
          . . . . .
          . . . . . .
          . : . . # .
          . : . . # .
          . . . . . .
            . . . .
        """;

    /// <summary>
    /// The first board, then each move and the board after it. The last move wins the level, and the special pieces that are left
    /// go off.
    /// </summary>
    const string Game = """
        BGBYB 
        YYRBRY
        YGBR#B
        BGYY#B
        YRYBYG
         BBRY 
        4,1 3,1
        BGRGB 
        YYBRBY
        YGBYRB
        BGRBRB
        YRB2BG
         BBRY 
        3,2 2,2
        BGYGB 
        YYRRBY
        YG9YRB
        BGBRRB
        YRR2BG
         B4RY 
        3,4 3,3
        GRYBR 
        Y2GGRR
        BYBYGG
        YGY2BY
        YRR22G
         B4RY 
        1,3 0,3
        RRYBR 
        Y2GGRR
        RBBYGG
        GGY2BY
        -RR22G
         B4RY 
        3,1 3,2
        RYRBR 
        YPYPPR
        R2GPRG
        GGBYGY
        -RRG2G
         B4RY 
        """;

    [Fact]
    public void ALevelReplaysFromItsSeedAndMoves()
    {
        Start(LevelTextFile.Parse(1, Replayed), seed: 11);
        GameLoop.Step();
        var played = new List<string>(Rows());
        foreach (var move in Game.Split('\n').Where(line => line.Contains(',')))
        {
            var at = move.Split(',', ' ').Select(int.Parse).ToArray();
            Level.HintAssistant!.GetHintList(); // looking for hints also uses random numbers
            Swap(at[0], at[1], at[2], at[3]);
            Settle();
            played.AddRange([move, .. Rows()]);
        }

        Assert.Equal(Game, string.Join('\n', played));
        Assert.True(Level.isSuccess);
    }
}

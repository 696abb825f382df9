using Module_3Match;
using Velmorra.Tools;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>The simple player, whose wins tell how hard a level is, must see what a match does for the goals.</summary>
public class SimplePlayerTests : GameTest
{
    /// <summary>
    /// The board has two green matches and no other: in the third column, between the numbers, and in the eighth, beside R.
    /// </summary>
    const string Board = """
          r g b y p r g b y
          b y 5 r g b y p r
          p r g b y p r g b
          3 4 6 p r g b g R
          1 2 r g b y p r g
        """;

    const string Pieces = "ypgbpg";

    [Theory]
    [InlineData("color box", "4", "color box G1", "color box R1")]
    [InlineData("box", "4", "box 1", "only crush moveable")]
    [InlineData("wedding photo frame", "1234", "wedding photo frame 1", "piece")]
    [InlineData("rope", "6", "rope 1 on green", "piece")]
    [InlineData("bring down", "5", "bring down", "piece")]
    public void OfTwoMatchesItTakesTheOneThatServesTheGoal(string goal, string places, string thing, string beyond)
    {
        var board = string.Concat(Board.Select(sign => places.Contains(sign) ? 'T' : char.IsDigit(sign) ? Pieces[sign - '1'] : sign));
        var level = LevelTextFile.Parse(1, $"""
            moves    1
            colours  red, green, blue, yellow, purple
            goals    {goal} 1
            legend
              T  {thing}
              R  {beyond}
            board
            {board}
            """);

        Assert.All(Enumerable.Range(1, 8), seed => Assert.True(SimplePlayer.Play(level, seed) is { IsWon: true, Trouble: "" }, $"seed {seed}"));
    }
}

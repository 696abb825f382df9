using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

public class ColorBombTests : BoardTest
{
    static void Hit(int x, int y) => Cell(x, y).info.OnCrush(new(null, specialCrush: true));

    [Fact]
    public void TwoAtOnceTakeDifferentColours()
    {
        Play(["4######4", "########", "R#R#R#R#", "#G#G#G##", "B#B#####"]);
        Hit(0, 4);
        Hit(7, 4);
        Settle();
        Assert.Equal("BB", string.Concat(Picture().Where(char.IsLetter)));
        Assert.False(Board.isInputLock);
    }

    /// <summary>
    /// A red piece has just completed a line, and will soon check for the match. Meanwhile the player swaps it with a colour bomb.
    /// The check must not disturb the swap, at whatever moment it comes.
    /// </summary>
    [Fact]
    public void APieceThatHasJustCompletedALineMayBeSwappedWithABomb()
    {
        for (int frame = 0; frame < 5; frame++)
        {
            GameLoop.Reset();
            Play(["4RRRY", "YGBPG"]);
            Level.MatchAssistant!.MatchBlock(Piece(1, 1), Global.MatchDelay, isUpBlockCheckOn: true);
            Frames(frame);
            Swap(0, 1, 1, 1);
            Settle();
            Assert.Equal((frame, "....Y", false), (frame, Rows()[0], Board.isInputLock));
        }
    }

    /// <summary>
    /// A piece that the bomb aims at is crushed before the bomb takes it. The piece that comes in its place is left alone.
    /// </summary>
    [Fact]
    public void ForgetsPiecesThatGoBeforeTheEnd()
    {
        Play(["R#R", "%##", "4##"]);
        Cell(0, 0).info.OnClick();
        Frames(30);
        Piece(0, 2).Delete(isActivateCollect: false);
        Board.CreateBlock((0, 2), new("N", "G"));
        Settle();
        Assert.Equal("G..", Rows()[0]);
    }

    [Fact]
    public void ARayDoesNotGoOverToThePieceThatComesNext()
    {
        Play(["R#R", "%##", "4##"]);
        Cell(0, 0).info.OnClick();
        Frames(30);
        Assert.Equal(2, Rays());
        var next = Replace(0, 2, "N:G");
        Frames(1);
        Assert.Equal(1, Rays());
        Frames(5);
        Assert.Equal((0, 1), (next.Object.Rotation, next.Object.Scale.X));

        static int Rays() => Cell(0, 0).Object.Children.Count(thing => thing.Active && thing.Get<Effect_TrailTarget>() != null);
    }

    /// <summary>
    /// The board must stay locked until the last colour bomb is done, even if another bomb or the darts end earlier.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyOpensTheBoardWhileABombWorks(bool byDarts)
    {
        Play([byDarts ? "4#######" : "4######4", "########", "R#R#R#R#", "RGRGR#R#", "R#R#R#R#"]);
        if (byDarts) Board.CreateBooster((3, 4), Booster.Type.Darts);
        Hit(0, 4);
        if (!byDarts) Hit(7, 4);
        Frames(5);
        while (Board.workingActivates.Any(work => work is BlockConverter { isEnd: false }))
        {
            Assert.True(Board.isInputLock);
            Frames(1);
        }
        Settle();
        Assert.False(Board.isInputLock);
    }

    [Theory]
    [InlineData("33", 0.06f + 0.1f)]
    [InlineData("22", 0.05f)]
    [InlineData("-3", 0.045f)]
    public void EqualPiecesSetEachOtherOffWithAPause(string pair, float seconds)
    {
        Play([pair]);
        var gone = new List<float>();
        Level.AddEvent(InGameManager.EventType.DeSpawn, e => gone.Add(Time.Now));
        float start = Time.Now;
        Cell(0, 0).info.OnClick();
        Settle();
        Assert.InRange((pair[0] == '-' ? gone[0] : gone[1]) - start, seconds, seconds + 0.04f);
    }
}

using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>How paint gets from cell to cell. Painted cells are shown as "~".</summary>
public class PaintTests : BoardTest
{
    static string Painted() => string.Join(' ', Enumerable.Range(0, Board.map.size.Y).Reverse().Select(y => string.Concat(
        Enumerable.Range(0, Board.map.size.X).Select(x => Board.GetSlot((x, y))?.ExistSpread() switch { true => "~", false => ".", null => " " }))));

    /// <summary>Small letters are pieces on paint. "s" is a rocket on paint, and "t" a bomb on paint.</summary>
    [Theory]
    [InlineData("a line picks it up and carries it on", "RG-BpR GB", "....~~ ~~")]
    [InlineData("a line that starts on it paints its whole way", "RGs#PRGYB", "~~~.~~~~~")]
    [InlineData("a bomb carries it outwards", "RG3pRGYBR", "...~~....")]
    [InlineData("a bomb that stands on it paints all it reaches", "RGt#RGYBR", "~~~.~....")]
    public void ASpecialSpreadsIt(string _, string row, string after)
    {
        Play([row.Replace('s', '-').Replace('t', '3')], "F2::99");
        int x = row.IndexOfAny(['-', 's', '3', 't']);
        if (row[x] is 's' or 't') Board.CreateBlock((x, 0), new("F2"));
        Cell(x, 0).info.OnClick();
        Settle();
        Assert.Equal(after, Painted());
        Assert.Equal(99 - after.Count(c => c == '~') + row.Count(c => c is 'p'), Level.GetRemainMissionCount("F2"));
    }

    [Fact]
    public void AMatchThatTouchesItPaintsAllItsCells()
    {
        Play(["BrYB", "RGrP"], "F2::9");
        Swap(1, 1, 1, 0);
        Settle();
        Assert.Equal(".~.. ~~~.", Painted());
        Assert.Equal(7, Level.GetRemainMissionCount("F2"));
    }

    [Fact]
    public void ItFollowsASpecialThatIsMoved()
    {
        Play(["g#", "-P"]);
        Swap(0, 0, 1, 0);
        Board.CreateBlock((0, 0), new("F2"));
        Settle();
        Assert.Equal("~. ~~", Painted());
    }

    /// <summary>An area hit in the middle of a row carries paint outwards: a gap lets it pass, a box does not.</summary>
    [Theory]
    [InlineData("RGBYPRG", 4, "....~~~")]
    [InlineData("RGBYP G", 4, "....~ ~")]
    [InlineData("RGBYP#G", 4, "....~..")]
    [InlineData("RGBYPRG", 1, "~~.....")]
    [InlineData("RGBYPRG", 3, "...~...")]
    public void AnAreaHitCarriesItOutwards(string row, int painted, string after)
    {
        Play([row]);
        Board.CreateBlock((painted, 0), new("F2"));
        Board.AreaSpread((3, 0), (-3, 3), (-3, 3));
        Assert.Equal(after, Painted());
    }
}

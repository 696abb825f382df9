using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

public class PaintSpreadTests : BoardTest
{
    /// <summary>Which cells of a row are painted after an area hit in its middle: a gap lets paint pass, a box does not.</summary>
    [Theory]
    [InlineData("RGBYPRG", 4, "....###")]
    [InlineData("RGBYP G", 4, "....#.#")]
    [InlineData("RGBYP#G", 4, "....#..")]
    [InlineData("RGBYPRG", 1, "##.....")]
    [InlineData("RGBYPRG", 3, "...#...")]
    public void AnAreaHitCarriesPaintOutwards(string row, int painted, string after)
    {
        Play([row]);
        Board.CreateBlock((painted, 0), new("F2"));
        Board.AreaSpread((3, 0), (-3, 3), (-3, 3));
        Assert.Equal(after, string.Concat(Enumerable.Range(0, 7).Select(x => Board.GetSlot((x, 0))?.ExistSpread() == true ? '#' : '.')));
    }
}

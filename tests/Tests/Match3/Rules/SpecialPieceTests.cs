/*
 * Sets off special pieces, singly by a tap or in pairs by a swap, and compares the damage to a
 * field of boxes with an expected picture. PlayField builds the field, the test acts and lets it
 * settle, and Boxes reads it back. In the picture 3 is an untouched box, 2 a box hit once and a
 * dot an empty cell. The lone G at (1, 1) is there for pieces that strike at a distance.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>What each special piece and each pair hits, shown on a field of boxes, which keep their places.</summary>
public class SpecialPieceTests : BoardTest
{
    /// <summary>
    /// Starts nine rows of boxes with three hit points. Places the given things side by side from (4, 4) to the right, and a lone
    /// piece at (1, 1).
    /// </summary>
    static void PlayField(string things)
    {
        // PadRight fills the middle row up to nine cells, whether one thing or two are placed.
        string row = "%%%%%%%%%";
        Play([row, row, row, row, "%%%%" + things.PadRight(5, '%'), row, row, "%G%%%%%%%", row]);
    }

    /// <summary>The hit points that the boxes have left, in rows from the top.</summary>
    static string Boxes() => string.Join(' ', Enumerable.Range(0, 9).Reverse().Select(y => string.Concat(Enumerable.Range(0, 9)
        .Select(x => Cell(x, y).Blocks[Layer.Block]?.info switch { Block_Box box => box.Parameter, null => ".", var piece => piece.Parameter }))));

    /// <summary>
    /// Both 2 and 4 take the lone piece, but only 4 also harms the boxes around it, which is why
    /// its picture has a second cross at the bottom left.
    /// </summary>
    [Theory]
    [InlineData("-", "333333333 333333333 333333333 333333333 2222.2222 333333333 333333333 3G3333333 333333333")]
    [InlineData("|", "333323333 333323333 333323333 333323333 3333.3333 333323333 333323333 3G3323333 333323333")]
    [InlineData("2", "333333333 333333333 333333333 333323333 3332.2333 333323333 333333333 3.3333333 333333333")]
    [InlineData("3", "333333333 333333333 332222233 332222233 3322.2233 332222233 332222233 3G3333333 333333333")]
    [InlineData("4", "333333333 333333333 333333333 333323333 3332.2333 333323333 323333333 2.2333333 323333333")]
    public void ATapSetsOff(string piece, string after)
    {
        PlayField(piece);
        Cell(4, 4).info.OnClick();
        Settle();
        Assert.Equal(after, Boxes());
        // Play grants 20 moves unless told otherwise, and the tap costs one.
        Assert.Equal(19, Level.move.Count);
    }

    /// <summary>
    /// A pair works from (5, 4), where the swap ends, not from (4, 4). With 2 or 4 in the pair, a
    /// partner such as a line or a square also strikes at the lone piece: 2- hits row 1, and 4|
    /// hits column 1 as well as column 5.
    /// </summary>
    [Theory]
    [InlineData("-|", "333332333 333332333 333332333 333332333 2222..222 333332333 333332333 3G3332333 333332333")]
    [InlineData("3-", "333322233 333322233 333322233 222222222 2222..222 222222222 333322233 3G3322233 333322233")]
    [InlineData("33", "322222222 322222222 322222222 322222222 3222..222 322222222 322222222 3.2222222 322222222")]
    [InlineData("22", "333333333 333333333 333333333 333332333 3333..233 333332333 333333333 3.3333333 333333333")]
    [InlineData("2-", "333333333 333333333 333333333 333332333 3333..233 333332333 333333333 2.2222222 333333333")]
    [InlineData("|2", "323333333 323333333 323333333 323332333 3233..233 323332333 323333333 3.3333333 323333333")]
    [InlineData("23", "333333333 333333333 333333333 333332333 3333..233 222232333 222233333 2.2233333 222233333")]
    [InlineData("4G", "333333333 333333333 333333333 333322333 3332..233 333322333 323333333 2.2333333 323333333")]
    [InlineData("4|", "323332333 323332333 323332333 323332333 3233..333 323332333 323332333 3.3332333 323332333")]
    [InlineData("24", "333333333 333333333 333333333 333333333 3333..333 333333333 333333333 3.3333333 333333333")]
    [InlineData("43", "333333333 333333333 333222223 333222223 3332..223 222222223 222222223 2.2233333 222233333")]
    [InlineData("44", "222222222 222222222 222222222 222222222 2222..222 222222222 222222222 2.2222222 222222222")]
    public void APairSetsOff(string pair, string after)
    {
        PlayField(pair);
        Swap(4, 4, 5, 4);
        Settle();
        Assert.Equal(after, Boxes());
        Assert.Equal(19, Level.move.Count);
    }
}

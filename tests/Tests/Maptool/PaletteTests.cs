/*
 * Checks the panel from which a designer picks blocks: the order of its buttons and the digit keys
 * that recolour the plain piece. Palette fills a panel with one sample block per kind, Button
 * finds a button by its block's id, and the tests click and press keys as a user would.
 */
using Module_3Match;
using Velmorra.Engine.Input;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class PaletteTests : GameTest
{
    /// <summary>
    /// The order is part of the test: ids are compared as one string, so a new or moved kind must
    /// be entered at its place here.
    /// </summary>
    const string Blockers = "O22 O18 O23 O14 O45 O25 O26 O7 O1 O3 O43 O16 O12 O29 O30 O2 O8 O28 O24 O34 O33 O31 O44 O40 O41 O32 O47 O35 O13 O4 O5 O15 O19 O6 O36 O37 O38 O27 O42 O11 O46 O9 O20 O21";

    MaptoolBlockSelectPanel Palette(Func<Block, bool>? filter = null)
    {
        var palette = Enter(new MaptoolBlockSelectPanel(700, 74, 3));
        palette.InitBlocks([.. BlockDataFactory.GetAllTypeBlocks().Where(filter ?? (_ => true))], BoardTemplates.Container);
        return palette;
    }

    static MaptoolBlockSelect Button(MaptoolBlockSelectPanel palette, string id) =>
        palette.GetAll<MaptoolBlockSelect>().Single(button => button.BlockInfo.BlockID == id);

    [Fact]
    public void ThePaletteShowsEveryKindLayerByLayerFromTheFloorUp() =>
        Assert.Equal($"F1 F3 F2 X N {Blockers} S2 S3 S1 S4 O17 V2 V3 V1",
            string.Join(' ', Palette().GetAll<MaptoolBlockSelect>().Select(button => button.BlockInfo.BlockID)));

    [Fact]
    public void DigitsColourThePlainPieceOnlyWhileItIsPicked()
    {
        var palette = Palette();
        var piece = (Block_Normal)Button(palette, "N").BlockInfo;
        // With another kind picked, key 3 must leave the plain piece at R. Once the piece is
        // picked, the same key makes it B.
        Button(palette, "O1").Click();
        InputQueue.Tap(Key.D3);
        Frames(3);
        Assert.Equal(BlockColor.R, piece.color);

        Button(palette, "N").Click();
        InputQueue.Tap(Key.D3);
        Frames(3);
        // The colour is set on the button's own block, not on a copy that takes its place.
        Assert.Same(piece, palette.SelectedBlockInfo);
        Assert.Equal(BlockColor.B, piece.color);
    }
}

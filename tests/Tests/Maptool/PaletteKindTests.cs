/*
 * Checks that kinds of blocks can be drawn and written in the editor, where no game board runs.
 * Two tests build looks from the board templates or the editor's scene and inspect the icon or the
 * animator states. The other two need no scene and compare a block's fields with its text and with
 * the cells it covers.
 */
using Module_3Match;
using Velmorra.Engine.Animation;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class PaletteKindTests : GameTest
{
    /// <summary>The editor has no running board, so each kind of block must have its shape and icon without one.</summary>
    [Fact]
    public void EveryKindOfThePaletteLooksLikeItselfWithoutABoard()
    {
        foreach (var kind in BlockDataFactory.GetAllTypeBlocks())
        {
            var look = Enter(BoardTemplates.Container.blocks[kind.GetType()].Create()).Get<ResourceObject>()!;
            kind.Clone().SetShape(look, (2, 3));
            // Block_Blank is the one kind that may lack an icon. The message names the kind that
            // fails.
            Assert.True(kind.GetMaptoolIcon(look) != null || kind is Block_Blank, kind.BlockID);
        }
    }

    [Fact]
    public void ABlockOnTheEditorsBoardShowsTheColoursThatWerePicked()
    {
        var editor = Enter(MaptoolScene.Build()).Get<MaptoolManager>()!;
        Frames(2);
        for (int i = 0; i < 4; i++) editor.board.CreateSlot(i / 2, i % 2, new Slot_Normal());
        // Colours 2 and 3 are left at their defaults, G and B, so the four parts together show
        // which field colours which corner.
        var potion = editor.board.SetBlock(0, 0, new Block_ColorPotion { color_1 = BlockColor.P, color_4 = BlockColor.O })!;
        Frames(2);
        var parts = potion.GetDown<ComponentDictionary>()!;
        Assert.Equal("P G B O", string.Join(' ', new[] { "UL", "UR", "DL", "DR" }.Select(part => parts[part]!.Get<Animator>()!.StateName())));
    }

    /// <summary>
    /// Width 0 is written as 1, height 0 as 3 and height 20 as 11. The covered cells follow the
    /// corrected size: 1 * 3 = 3 and 2 * 11 = 22.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "1_3_R_1", 3)]
    [InlineData(2, 20, "2_11_R_1", 22)]
    public void ACurtainIsNeverWrittenInASizeThatCannotBeReadAgain(int width, int height, string written, int cells)
    {
        var curtain = new Overlay_Curtain { width = width, height = height };
        Assert.Equal((written, cells), (curtain.Parameter, curtain.InitialShape.Count));
        Assert.Equal(written, new BlockKey(curtain).GetNewBlock()!.Parameter);
    }

    [Fact]
    public void LiquoriceCoversTheCellsThatItsFieldsSay()
    {
        var strip = new Block_Liquorice { direction = Block_Liquorice.Direction.L, size = 3 };
        // The shape is worked out from the current fields, so the same strip turns when its
        // direction changes.
        Assert.Equal([(0, 0), (-1, 0), (-2, 0)], strip.InitialShape);
        strip.direction = Block_Liquorice.Direction.U;
        Assert.Equal([(0, 0), (0, 1), (0, 2)], strip.InitialShape);
    }
}

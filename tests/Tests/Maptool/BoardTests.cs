/*
 * Edits a small level board in the ways the editor does and compares the strings that the board
 * writes out. The constructor makes it 3 cells wide and 2 high, so slot and block data hold six
 * entries, row by row, separated by commas. One test edits by places on the screen, the other by
 * cell numbers.
 */
using System.Numerics;
using Module_3Match;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class BoardTests : GameTest
{
    readonly MaptoolBoard board = new();

    public BoardTests()
    {
        Enter(new Rect(700, 700) { Components = { board } });
        board.ChangeWidth(3);
        board.ChangeHeight(2);
    }

    /// <summary>The middle of a cell, on the screen.</summary>
    Vector2 At(int x, int y) => board.rt.ToScreen(board.rt.Corner + new Vector2(x + 0.5f, y + 0.5f) * board.GetSlotSize());

    [Fact]
    public void WhatIsUnderAPlaceOfTheScreenCanBeEdited()
    {
        board.CreateSlot(At(0, 0), new Slot_Normal());
        board.CreateSlot(At(2, 1), new Slot_Normal());
        // Column 3 is outside a board of width 3, so this must add nothing to the data.
        board.CreateSlot(At(3, 1), new Slot_Normal());
        board.SetBlock(At(2, 1), new Block_Box());
        board.CreateDrop(At(2, 1));
        board.CreateTutorial(At(2, 1));
        // Cell (2, 1) is entry 1 * 3 + 2 = 5, the last of six. The source there is written with
        // its cell and the keys passed in.
        Assert.Equal(("N,,,,,N", ",,,,,O1:1", "2:1-N:R"), (board.GetSlotData(), board.GetBlockData(), board.GetGeneratorData(["N:R"])));
        Assert.Equal([(2, 1)], board.GetTutorialHighlightSlots());

        board.DeleteBlock(At(2, 1), Layer.Block);
        board.DeleteDrop(At(2, 1));
        board.DeleteTutorial(At(2, 1));
        board.DeleteSlot(At(0, 0));
        Assert.Equal((",,,,,N", ",,,,,", ""), (board.GetSlotData(), board.GetBlockData(), board.GetGeneratorData(["N:R"])));
        Assert.Empty(board.GetTutorialHighlightSlots());
    }

    [Fact]
    public void BlocksAndSourcesGoAndTheirCellsStay()
    {
        for (int i = 0; i < 6; i++) board.CreateSlot(i % 3, i / 3, new Slot_Normal());
        board.SetBlock(0, 0, new Block_ArmorPinata());
        board.SetBlock(0, 0, new Floor_Grass());
        board.SetBlock(1, 0, new Floor_Paint());
        // Six slots less the one that got Floor_Paint leave 5.
        Assert.Equal(5, board.GetRemainCountFloorPaintInSlot());
        board.CreateDrop(1, 1);
        board.CreateDrop(2, 1);

        board.ClearBlock();
        board.ClearDrop();

        Assert.Equal(("N,N,N,N,N,N", ",,,,,", ""), (board.GetSlotData(), board.GetBlockData(), board.GetGeneratorData(["N:R"])));
        // Clearing the sources must also drop the selection, which would otherwise point at a
        // source that is gone.
        Assert.Null(board.SelectedDropPoint);
        Assert.NotNull(board.SetBlock(1, 0, new Block_ArmorPinata()));
    }
}

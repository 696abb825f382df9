using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class PreBoosterTests : BoardTest
{
    [Fact]
    public void ChosenPiecesTakeTheirPlacesOneAfterAnother()
    {
        InGameManager.InitPreboosters([new(new BlockKey("S1", "H").GetNewBlock()!, 2), new(new BlockKey("S3").GetNewBlock()!, 1)]);
        Play(["RGBY", "GBYR", "BYRR", "YRGB"]);
        Frames(88);
        Assert.Equal("", Specials());
        Frames(4);
        Assert.Equal("-", Specials());
        Assert.True(Board.isInputLock);
        Frames(62);
        Assert.Equal("--3", Specials());
        Frames(30);
        Assert.False(Board.isInputLock);
        Assert.True(Level.isPreboosterCreated);
        Assert.Equal((2, 1, 0), (Count("total_create_sblock_1"), Count("nature_create_sblock_4"), Count("user_create_sblock_1")));
    }

    /// <summary>
    /// The player has chosen three bombs for the level. After the first has landed, the board is locked for a while, and new pieces
    /// take the places where the other two were to land. Both must still land.
    /// </summary>
    [Fact]
    public void ChosenPiecesWaitForTheBoardAndNoneIsLost()
    {
        InGameManager.InitPreboosters([new(new BlockKey("S3").GetNewBlock()!, 3)]);
        Play(["RGBY", "GBYR", "BYRR", "YRGB"]);
        Frames(92);
        Hold(SlotObject.SlotState.Transform);
        Frames(60);
        Assert.Equal("3", Specials());

        foreach (var cell in Board.slotList)
            if (cell.Blocks[Layer.Block]!.info is Block_Normal piece) Replace(cell.index.X, cell.index.Y, "N:" + piece.Parameter);
        Hold(SlotObject.SlotState.Normal);
        Frames(120);
        Assert.Equal("333", Specials());
        Assert.False(Board.isInputLock);

        static void Hold(SlotObject.SlotState state) => Board.slotList.ForEach(cell => cell.SetState(state, isMatchInvoke: false));
    }

    static int Count(string name) => Level.EventVarAssistant!.GetEventVar(name);
    static string Specials() => string.Concat(string.Concat(Rows()).Where("-3".Contains).Order());
}

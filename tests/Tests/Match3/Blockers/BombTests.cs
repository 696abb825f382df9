using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Bombs, bottles and bricks.</summary>
public class BombTests : BoardTest
{
    /// <summary>Places a block of two by two cells between two pieces of the lowest row.</summary>
    static BlockObject Between(string key)
    {
        Play(["....", "....", "R..G"]);
        return Board.CreateBlock((1, 0), BlockKey.Parse(key))!;
    }

    /// <summary>Crushes a piece in this cell, as a match does.</summary>
    static void Match(int x, int y)
    {
        Board.CreateBlock((x, y), new BlockKey("N", "R"));
        Cell(x, y).info.OnCrush(new(null));
        Frames(15);
    }

    static void Hit(int x, int y)
    {
        Cell(x, y).info.OnCrush(new(null, nearCrush: false, specialCrush: true));
        Frames(5);
    }

    [Fact]
    public void OnlyADirectHitBreaksTheArmourOfAPinata()
    {
        var pinata = Between("O22:4").info!;
        Match(0, 0);
        Assert.Equal(4, pinata.level);
        Hit(2, 1);
        Assert.Equal(3, pinata.level);
        Match(0, 0);
        Match(3, 0);
        Assert.Equal(1, pinata.level);
    }

    /// <summary>A piñata that bursts hits all its neighbours, but only if the match was beside its first cell.</summary>
    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(3, 0, 2)]
    public void ABurstingPinataPokesItsNeighbours(int match, int box, int left)
    {
        Between("O22:1");
        foreach (int x in new[] { 0, 3 }) Piece(x, 0).Delete(isActivateCollect: false);
        var neighbour = Board.CreateBlock((box, 0), new BlockKey("O1", "2"))!;
        Match(match, 0);
        Assert.Equal(left, neighbour.info!.level);
    }

    /// <summary>
    /// Columns from the left, each from the bottom: "T" is a gap, "N" a cell. A piñata falls from the top and ends with its foot in
    /// this row.
    /// </summary>
    [Theory]
    [InlineData("NNNNNN NNNNNN", 0)]
    [InlineData("NNTNNN NNNNNN", 0)]
    [InlineData("NTTNNN NNNNNN", 3)]
    [InlineData("NTNNNN NTNNNN", 2)]
    [InlineData("TNNTNN NNNNNN", 1)]
    public void ALargeBlockFallsThroughGapsAndNeverStopsInOne(string columns, int foot)
    {
        string[] cells = columns.Split(' ');
        Play([.. Enumerable.Range(0, 6).Reverse().Select(y => string.Concat(cells.Select(column => column[y] == 'T' ? 'T' : '.')))]);
        var pinata = Board.CreateBlock((0, 4), new BlockKey("O22", "4"))!;
        Settle();
        Assert.Equal((0, foot), pinata.slot!.index);
        Assert.Equal(0, pinata.Object.Y);
    }

    /// <summary>
    /// A box stands under one half of a piñata, which can't fall. The piece beside the piñata fills the cell under its other half.
    /// </summary>
    [Theory]
    [InlineData("R..", "G.#", 1, "GR#")]
    [InlineData("..R", "#.G", 0, "#RG")]
    public void ALargeBlockThatCantFallLeavesNoHoleBelow(string beside, string below, int foot, string filled)
    {
        Play(["...", beside, below]);
        Board.CreateBlock((foot, 1), new BlockKey("O22", "4"));
        Settle();
        Assert.Equal(filled, Rows()[2]);
    }

    [Fact]
    public void FuelTanksFillTheBombUntilItHitsTheWholeBoard()
    {
        Play([".....", "....."], "O34::2");
        foreach (var (x, key) in new[] { (0, "O34:2"), (3, "O34:1") }) Board.CreateBlock((x, 0), BlockKey.Parse(key));
        Hit(0, 0);
        Match(2, 0);
        Assert.Equal(2, Level.missions[0].count);

        // The second tank fills the first bomb, which goes off. Its blast bursts the third tank, and that one fills the second
        // bomb.
        foreach (int tanks in new[] { 1, 2 })
        {
            for (int y = 0; y < tanks; y++) Board.CreateBlock((2, y), new BlockKey("O33", "1"));
            Hit(2, 0);
        }
        Assert.Equal(0, Level.missions[0].count);
        Assert.Empty(Board.GetBlocks());
    }

    /// <summary>Moves in their order: "h" hits the bomb, "-" spares it.</summary>
    [Theory]
    [InlineData("h", 2)]
    [InlineData("hh", 1)]
    [InlineData("h-", 3)]
    [InlineData("hh-h", 2)]
    [InlineData("hhh", 0)]
    public void ATimeBombIsWholeAgainAfterAMoveThatSparesIt(string moves, int left)
    {
        Play(["......", "RRGR.."], "O45::1,N:O:9");
        var bomb = Board.CreateBlock((4, 0), new BlockKey("O45", "3"))!.info!;
        foreach (char move in moves)
        {
            Level.InvokeEvent(InGameManager.EventType.Swap, new());
            if (move == 'h') Cell(5, 1).info.OnCrush(new(null, nearCrush: false, specialCrush: true));
            Frames(30);
            Assert.Equal(bomb.level == 0, Board.inputHolders.Contains(bomb));
            Settle();
        }
        Assert.Equal(left, bomb.level);
        Assert.Equal(left == 0 ? "......" : "RRGR451", Rows()[1]);
        Assert.Equal(left == 0, Level.missions[0].count == 0);
    }

    [Fact]
    public void ATimeBombOnPaintPaintsAllThatItReaches()
    {
        PlayRecord(4, 2, "F2:|O45:1,,,,N:R,N:G,O1:1,N:G", drops: "N:R:1:-1:0");
        Hit(0, 0);
        Settle();
        Assert.Equal([(2, 1), (3, 1), (0, 0), (2, 0)], Board.slotList.Where(cell => cell.ExistSpread()).Select(cell => cell.index));
    }

    [Fact]
    public void ABrickLeavesFreshGrassAndOnlyNewGrassAddsToTheGoal()
    {
        PlayRecord(4, 4, "F1:1|X:,X:,X:,X:,X:,O36:1,,X:,F3:1|X:,,,X:,X:,X:,X:,X:", drops: "N:R:1:-1:0", missions: "F1::1,O36::1");
        Hit(1, 1);
        Settle();
        Assert.Equal(15, Level.missions[0].count);
        Assert.Equal(2, Cell(0, 0).Blocks[Layer.Floor]!.info!.level);
        Assert.Equal(0, Level.missions[1].count);
        Assert.Equal(InGameManager.GameState.Play, Level.state);
    }

    /// <summary>
    /// Slime already lies on one cell, and no more is spilled there. Slime from a bottle raises the goal, slime from a jar doesn't.
    /// </summary>
    [Theory]
    [InlineData("O40:1", 0, 0, 6, 6)]
    [InlineData("O40:1", 2, 1, 12, 12)]
    [InlineData("O32:1", 1, 1, 16, 1)]
    public void ABottleSpillsSlimeAround(string bottle, int x, int y, int slimes, int goal)
    {
        Play([.. Enumerable.Repeat(".....", 5)], "V1::1");
        Board.CreateBlock((1, 1), new("V1"));
        Board.CreateBlock((x, y), BlockKey.Parse(bottle));
        Piece(x, y).Run(Piece(x, y).info!.OnCrush(new(null, nearCrush: false)));
        Frames(20);
        Assert.Equal((slimes, goal), (Board.GetBlocks(new("V1"), isSearchableCheck: false).Count, Level.missions[0].count));
    }

    [Fact]
    public void NewSlimeSettlesBeforeItCanBeHit()
    {
        Play([.. Enumerable.Repeat(".....", 5)], "V1::0,O1::1");
        Board.CreateBlock((1, 0), new("O40", "1"));
        foreach (int left in new[] { 9, 9, 8 })
        {
            Hit(1, 0);
            Frames(20);
            Assert.Equal(left, Level.missions[0].count);
        }
    }

    /// <summary>
    /// The box throws three treats into the top row, from where the player has to bring them down. The box stays until the treats
    /// have landed in the top row.
    /// </summary>
    [Fact]
    public void ABoneBoxReplacesThreePiecesFromTheTop()
    {
        Play(["RGBYP", "YPRGB", ".....", "....."]);
        var box = Board.CreateBlock((1, 0), new("O14", "2"))!.info!;
        Hit(1, 0);
        Assert.Equal((1, 10), (box.level, Board.GetBlocks(new("N"), isSearchableCheck: true).Count));
        Hit(1, 0);
        Frames(25);
        Assert.True(box.IsOnBoard);
        Settle();
        Assert.False(box.IsOnBoard);
        Assert.Equal(7, Board.GetBlocks(new("N"), isSearchableCheck: true).Count);
    }
}

/*
 * Checks blocks that lose their coloured parts, and badges that go in groups, by hitting cells
 * directly instead of playing whole moves. Each test first builds its board with Play or
 * PlayRecord, since Hit, Seen and the goal counts all read the shared Board and Level. Hit then
 * strikes a cell and lets two frames pass, after which Seen can read the remaining parts from
 * their animators.
 */
using Module_3Match;
using Velmorra.Engine.Animation;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Blocks whose coloured parts vanish one by one.</summary>
public class PartedTests : BoardTest
{
    /// <summary>
    /// The order here is the order of the letters that Seen returns, so "-RGB" means that the upper
    /// left part is gone.
    /// </summary>
    static readonly string[] quarters = ["UL", "UR", "DL", "DR"], lines = [.. Enumerable.Range(1, 8).Select(i => $"Line{i}")];

    /// <summary>Hits a cell. The cause is the key of a block, such as "N:R" for a red piece, or empty.</summary>
    static void Hit(string cause = "", int x = 0, int y = 0, int power = 1)
    {
        Cell(x, y).info.OnCrush(new(BlockKey.Parse(cause).GetNewBlock(), nearCrush: false, power: power));
        Frames(2);
    }

    /// <summary>The colours of a block's parts as a player sees them, with "-" where a part is gone.</summary>
    static string Seen(BlockObject block) => string.Concat(
        from part in block.info is Block_FireworkBox ? lines : quarters
        let look = block.resourceObject!.Entity![part]!
        let animator = look.Get<Animator>()!
        select look.Active && animator.StateName() != "None" && animator.StateName(1) != "Crush" ? animator.StateName() : "-");

    /// <summary>
    /// One hit takes at most one part. For "O8:RRGB", two red hits give "-RGB" and then "--GB".
    /// "O24:BYGR" has two lines per colour: the third blue hit finds none left, green takes one of
    /// its two, and orange takes nothing, which leaves "--YY-GRR".
    /// </summary>
    [Theory]
    [InlineData("O8:RRGB", "N:R", "-RGB")]
    [InlineData("O8:RRGB", "N:R N:R", "--GB")]
    [InlineData("O8:RGBG", "N:Y S4:", "RGBG")]
    [InlineData("O8:OOOO", "S1:H S2:", "--OO")]
    [InlineData("O23:RGYB", "N:G N:G", "R-YB")]
    [InlineData("O23:RGYB", "N:P", "-GYB")]
    [InlineData("O24:BYGR", "N:B N:B N:B N:G N:O", "--YY-GRR")]
    [InlineData("O24:", "N:G", "RR-GYYBB")]
    public void APartGoesForItsColour(string kind, string hits, string left)
    {
        PlayRecord(2, 2, $"{kind},,,");
        foreach (var cause in hits.Split(' ')) Hit(cause);
        Assert.Equal(left, Seen(Piece(0, 0)));
    }

    [Fact]
    public void EachPotionCountsAndAHitForAllEmptiesTheTray()
    {
        PlayRecord(2, 2, "O8:RGBY,,,", missions: "O8::4");
        Hit("N:G");
        Assert.Equal(3, Level.GetRemainMissionCount("O8"));
        // This hit has no colour but enough power for all that is left, so the three remaining
        // potions must count at once.
        Hit(power: 99);
        Assert.All(Board.slotList, cell => Assert.True(cell.IsSlotEmpty()));
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }

    [Fact]
    public void TheLightsChangeWithEachMoveAndGoOutForTheirColour()
    {
        Play(["GRGG", "??BY", "5?YB"], "O43::4");
        Hit("N:Y");
        Hit("N:R");
        // Only one of the yellow and the red hit has counted, which takes the goal from 4 to 3.
        Assert.Equal(3, Level.GetRemainMissionCount("O43"));

        // The failed swap comes first, so a light that wrongly changed on it too could show
        // another colour when the next hits come.
        Level.InvokeEvent(InGameManager.EventType.Swap, new(isSuccess: false));
        Level.InvokeEvent(InGameManager.EventType.Swap, new());
        Frames(15);
        Hit("N:R");
        Hit("N:Y", power: 2);
        Assert.Equal(1, Level.GetRemainMissionCount("O43"));
        Hit("S1:H");
        Assert.Equal(0, Level.GetRemainMissionCount("O43"));
        Assert.DoesNotContain("43", Picture());
    }

    [Fact]
    public void TheLastRocketOfTheLastMoveStillWinsTheLevelAndHitsTheWholeBoard()
    {
        Play(["RGRR#", "??GB%", "6?BG%"], "O24::1,O1::1");
        // Seven of the eight lines go while there are moves left. The eighth goes at zero moves,
        // and the ninth hit finds no line to take.
        for (int i = 0; i < 7; i++) Hit();
        Level.move.Count = 0;
        Hit();
        Hit();
        Assert.Equal("--------", Seen(Piece(0, 0)));
        Frames(200);
        Assert.Equal((InGameManager.GameState.Stop, true), (Level.state, Level.isSuccess));
        // The box in the far corner started at 3, so it was hit exactly once.
        Assert.Equal("2", Piece(4, 0).info!.Parameter);
    }

    [Fact]
    public void FourButtonsSetOffTheChargeAroundThem()
    {
        // Cells are listed column by column, each from the bottom up. The block at (1, 1) covers
        // two by two cells, so its other three stay blank, and boxes fill the rest.
        var cells =
            from x in Enumerable.Range(0, 5)
            from y in Enumerable.Range(0, 5)
            select (x, y) is (1, 1) ? "O23:RGYB" : x is 1 or 2 && y is 1 or 2 ? "" : "O1:2";
        PlayRecord(5, 5, string.Join(',', cells), missions: "O23::1,O1::99");
        for (int i = 0; i < 4; i++) Hit(x: 2, y: 2);
        Assert.Equal(0, Level.GetRemainMissionCount("O23"));
        // "#" is a box with one hit left. None may show yet: the goal counts at the fourth button,
        // but the charge reaches the boxes later.
        Assert.DoesNotContain("#", Picture());
        Settle();
        Assert.Equal(["%%%%%", "####%", "#..#%", "#..#%", "####%"], Rows());
    }

    [Fact]
    public void BadgesOfOneGroupGoTogetherAlsoAcrossCorners()
    {
        // Group 2 lies on the diagonal (0, 0), (1, 1), (2, 2), and the only badge of group 1 is at
        // (0, 1). Nothing counts until each badge of group 2 was hit, and the second hit on (0, 0)
        // doesn't stand in for another badge. Then three count at once, from 4 to 1.
        PlayRecord(3, 3, "O18:2,O18:1,,,O18:2,,,,O18:2", missions: "O18::4");
        Hit(x: 0, y: 0);
        Hit(x: 0, y: 0);
        Hit(x: 1, y: 1);
        Assert.Equal(4, Level.GetRemainMissionCount("O18"));
        Hit(x: 2, y: 2);
        Assert.Equal(1, Level.GetRemainMissionCount("O18"));
        Assert.Equal("1", Piece(0, 1).info!.Parameter);
    }

    [Fact]
    public void MissilesLookForBadgesThatAreLeft()
    {
        PlayRecord(6, 1, "O18:1,O18:1,O18:1,O18:1,O18:1,O18:1", missions: "O18::6");
        for (int x = 0; x < 5; x++) Hit(x: x);
        // Five badges were hit but still wait for their group, so only the sixth is worth a
        // missile.
        Assert.Same(Piece(5, 0).info, Level.TargetAssistant!.GetMissionTargetBlock((0, 0), 1, ""));
    }

    [Fact]
    public void AGroupHasOneFrameAroundAllItsBadges()
    {
        PlayRecord(2, 2, "O18:1,O18:2,O18:1,O18:1");
        Assert.Equal([0, 1, 5, 7, 16, 17], Frame(0, 0));
        Assert.Equal([2, 4, 10, 12, 16, 17], Frame(1, 0));

        static IEnumerable<int> Frame(int x, int y)
        {
            var sprites = Piece(x, y).resourceObject!.SpriteAssistant!;
            return Enumerable.Range(0, sprites.sr.Length).Where(i => sprites.GetSpriteRenderer(i) is { Visible: true, Sprite: not null });
        }
    }
}

/*
 * Checks how a level record in its compact text form becomes map data, and how faults in it are
 * reported. Record builds a valid level 7 of three by two cells, and a test replaces just the
 * field it is about. The balance text is tested by itself, first by drawing with known seeds and
 * then by reading odd input. Broken feeds the last test, which expects an exception that names
 * both the level and the faulty part.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

public class LevelRecordTests
{
    /// <summary>
    /// Cell (x, y) stands at place x * height + y of a list. With height 2, the empty third slot is
    /// the hole at (1, 0).
    /// </summary>
    static GameJsonData Record(string slots = "N,N,,N,N,N", string blocks = "N:R|F1:1,,,,,", string drops = "N:R:10:-1:1,N:B:5:20:0",
        string generators = "2:1-N:R-N:B|N:Y-N:Y", string missions = "O1::5", string tutorials = "", int width = 3) =>
        new()
        {
            id = 7, moves = 20, missions = missions, dynamic_balance = "30,10,20", tutorials = tutorials,
            board = new() { width = width, height = 2, slots = slots, blocks = blocks, globalGenerates = drops, generates = generators },
        };

    [Fact]
    public void CellsRunUpEachColumn()
    {
        var map = GameJsonData.FromJson(Record().ToJson()).ConvertToData();
        Assert.Equal("", map.slots[1, 0]);
        Assert.Equal([new BlockKey("N", "R"), new("F1", "1")], map.blocks[0, 0].blocks);
        // What follows the bar in a generator is its presets; the kinds before it are those it may
        // draw.
        Assert.Equal(["N:Y", "N:Y"], map.generates[0].presets);
        // The fields after the kind are weight, count and first flag, so N:B:5:20:0 gives weight
        // 5, count 20 and false.
        Assert.Equal((20, 5, false), (map.globalGenerates[1].count, map.globalGenerates[1].rate, map.globalGenerates[1].firstGenerate));
    }

    [Fact]
    public void TheBoardAloneIsWrittenAsInItsRecord()
    {
        string board = Record().board!.ToJson();
        Assert.Contains(board, Record().ToJson());
        Assert.Equal(board, MapJsonData.FromJson(board)!.ToJson());
    }

    /// <summary>Three of the six patterns have weights: 15, 45 and 40 of a hundred. The others are never drawn.</summary>
    [Fact]
    public void PatternsAreDrawnByTheirWeights()
    {
        var balance = new DynamicBalanceInfo();
        for (int seed = 0; seed < 60; seed++)
        {
            // Both draws start from the same seed, so the second repeats the number behind the
            // first. The weights add up to the limits 15 and 60: a 37 gives pattern 2, a 75
            // pattern 5. It holds only while GetRandomObsIndex uses the first number drawn after
            // the reset.
            KTRandom.ResetAllGlobalRandoms(seed);
            int drawn = balance.GetRandomObsIndex();
            KTRandom.ResetAllGlobalRandoms(seed);
            Assert.Equal(KTRandom.GetUniversalRandomValue(0f, 100f) switch { < 15 => 0, < 60 => 2, _ => 5 }, drawn);
        }
    }

    /// <summary>
    /// The first field is the rate, the last the flag, and those between are weights. In "30,10,20"
    /// the 20 stands in the flag's place and is lost, which leaves one weight of 10. Fields that
    /// are no numbers count as 0, and a text without commas gives the defaults.
    /// </summary>
    [Theory]
    [InlineData("", 20, "15 0 45 0 0 40", false)]
    [InlineData("1:2", 20, "15 0 45 0 0 40", false)]
    [InlineData("30,10,20,30,40,50,60,O", 30, "10 20 30 40 50 60", true)]
    [InlineData("30,10,20", 30, "10 0 0 0 0 0", false)]
    [InlineData("x,1,y,O", 0, "1 0 0 0 0 0", true)]
    public void AMissingFlagTakesTheLastWeight(string text, int rate, string weights, bool isOverride)
    {
        var balance = new DynamicBalanceInfo(text);
        Assert.Equal((rate, weights, isOverride), (balance.rate, string.Join(' ', balance.obsRate), balance.isOverride));
    }

    /// <summary>
    /// Each entry pairs a record with a text that its error must contain. Places in the messages
    /// come from the order of the cells: the fifth of six is (2, 0), where O21 would reach over the
    /// right edge, and at (0, 0) it would cover the hole at (1, 0).
    /// </summary>
    public static TheoryData<GameJsonData, string> Broken => new()
    {
        { new() { id = 7 }, "board" },
        { Record(slots: "N,N"), "slots" },
        { Record(slots: "N,Q,,N,N,N"), "slots" },
        { Record(slots: ""), "slots" },
        { Record(blocks: "N:R"), "blocks" },
        { Record(blocks: "N,,,,,"), "blocks" },
        { Record(blocks: "Z9:,,,,,"), "\"Z9:\"" },
        { Record(drops: "N:R:10:-1"), "\"N:R:10:-1\"" },
        { Record(drops: "N:R:ten:-1:1"), "\"ten\"" },
        { Record(generators: "2:1-N:G"), "\"N:G\"" },
        { Record(drops: "N:R:10:-1:1,N:B:5:20:0,N:R:1:1:1"), "\"N:R\" stands twice" },
        { Record(drops: "N:R:10:-1:1,N:B:-5:20:0"), "weight" },
        { Record(generators: "2:1-N:R-N:B-N:R"), "stands twice at" },
        { Record(blocks: "N:R,O8:RGX,,,,"), "(0, 1)" },
        { Record(blocks: "N:R,V2:3_99999999999_R_5,,,,"), "(0, 1)" },
        { Record(blocks: ",,,,O21:3,"), "\"O21:3\" at (2, 0)" },
        { Record(blocks: "O21:3,,,,,"), "\"O21:3\" at (0, 0)" },
        { Record(missions: "N:R"), "missions" },
        { Record(missions: "Z9::5"), "missions" },
        { Record(missions: ""), "there is no goal" },
        { Record(missions: "O1::5,N:R:-1"), "\"N:R\" has no number" },
        { Record(missions: "O1::5,N:R:3,O1::2"), "missions" },
        { Record(tutorials: "1,1-1,1-0"), "tutorials" },
        { Record(width: -1), "-1 x 2" },
        { Record(width: 99999999), "99999999 x 2" },
    };

    [Theory]
    [MemberData(nameof(Broken))]
    public void ABrokenRecordIsRefusedByName(GameJsonData record, string named)
    {
        var error = Assert.Throws<LevelFormatException>(record.ConvertToData);
        Assert.Contains("level 7", error.Message);
        Assert.Contains(named, error.Message);
    }
}

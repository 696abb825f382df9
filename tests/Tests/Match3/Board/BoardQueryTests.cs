using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>What other code can ask the board.</summary>
public class BoardQueryTests : BoardTest
{
    /// <summary>
    /// New pieces come in at the top. Two boxes and a hole keep them from the left of the lowest row. One cell there is painted.
    /// </summary>
    static readonly string[] board = ["GYBP", "# #G", "rGPY"];

    public static TheoryData<string, Func<object?>> Answers => new()
    {
        { "(3, 0)", () => Board.GetSlot((1, 0), Direction.Right, 2)?.index },
        { "none", () => Board.GetSlot((1, 0), Direction.Up, 1)?.index },
        { "(0, 0) (0, 1) (0, 2) (1, 2) (2, 0) (2, 1) (2, 2)", () => Places(Board.GetSlots((1, 0), (-1, 2), (0, 2), isExceptPivot: true)) },
        { "(0, 2)", () => Board.GetFirstSlot()?.index },
        { "4 of 11", () => $"{Board.GetGenerators().Count} of {Board.GetSlots().Count}" },
        { "F2 N O1", () => string.Join(' ', Board.GetBlockListInBoard().Select(block => block.BlockID)) },
        { "<3, -2>", () => Piece(3, 0).GetRelativePositionByMap() },
        { "(0, 0) (1, 0)", () => Places(Board.GetSlots().FindAll(cell => !cell.CanFindDropRoot())) },
        { "N:O", () => string.Join(' ', Level.GetRemainMissionBlocks()!) },
        { "none", () => { Level.missions[0].count = 0; return Level.GetRemainMissionBlocks(); } },
        { "2 of 5", () => $"{Board.generators[0].GetBlockKeyToCreate(2).Distinct().Count()} of {Board.generators[0].GetSpecificBlockKeys().Count}" },
        { "O17", () => BlockDataFactory.BlockTypeHashID[typeof(Block_Rope)] },
        { "T", () => new Slot_Transparent().ResourceKey },
        { "(2, 4, 3, 3)", () => Util.RangeToRect((3, 4), (-1, 1), (0, 2)) },
        { "N:R", () => string.Join(' ', Util.ToHashSet([new("N", "R"), new("N", "R")], new BlockKeyComparer())) },
    };

    [Theory]
    [MemberData(nameof(Answers))]
    public void TheBoardAnswers(string expected, Func<object?> ask)
    {
        Play(board, refill: true);
        Assert.Equal(expected, ask()?.ToString() ?? "none");
    }

    static string Places(List<SlotObject> cells) =>
        string.Join(' ', cells.Select(cell => cell.index).OrderBy(at => at.X).ThenBy(at => at.Y));

    /// <summary>
    /// The hit takes three by three cells around (4, 4). Above and on the right, what lies up to half a cell outside still counts
    /// as near.
    /// </summary>
    [Theory]
    [InlineData(3, 3, false)]
    [InlineData(6.4f, 6.4f, false)]
    [InlineData(2.9f, 4, true)]
    [InlineData(4, 6.5f, true)]
    public void AnAreaHitKnowsWhatLiesFarFromIt(float x, float y, bool isFar)
    {
        var hit = new CrushInfo(null) { origin = (4, 4), xRange = (-1, 1), yRange = (-1, 1) };
        Assert.Equal(isFar, hit.IsPositionFarFromCrushZone(new(x, y)));
        Assert.False(new CrushInfo(null).IsPositionFarFromCrushZone(new(x, y)));
    }

    [Fact]
    public void ANewPieceIsSeenFarAboveItsCellUntilItHasFallen()
    {
        Play(["."], refill: true);
        Frames(3);
        var piece = Piece(0, 0).info!;
        Assert.True(piece.IsFarFromSlotWithGraphic());
        Settle();
        Assert.False(piece.IsFarFromSlotWithGraphic());
    }

    /// <summary>
    /// Every way to draw a random value uses one number of its generator, and none of any other. A draw that names no generator
    /// uses the universal one.
    /// </summary>
    [Fact]
    public void EveryDrawTakesOneNumber()
    {
        (Func<float> Draw, Func<GlobalRandomType, float> Named)[] forms =
        [
            (() => KTRandom.GetUniversalRandomValue(), type => KTRandom.GetGlobalRandomValue(type)),
            (() => KTRandom.GetUniversalRandomValue(6), type => KTRandom.GetGlobalRandomValue(type, 6)),
            (() => KTRandom.GetUniversalRandomValue(3, 9), type => KTRandom.GetGlobalRandomValue(type, 3, 9)),
            (() => KTRandom.GetUniversalRandomValue(6f), type => KTRandom.GetGlobalRandomValue(type, 6f)),
            (() => KTRandom.GetUniversalRandomValue(3f, 9f), type => KTRandom.GetGlobalRandomValue(type, 3f, 9f)),
        ];
        foreach (var (draw, named) in forms)
        {
            KTRandom.ResetAllGlobalRandoms(5);
            var (first, second) = (draw(), KTRandom.GetUniversalRandomValue());
            KTRandom.ResetAllGlobalRandoms(5);
            named(GlobalRandomType.AutoTest);
            Assert.Equal(first, named(GlobalRandomType.Universal));
            Assert.Equal(second, KTRandom.GetUniversalRandomValue());
            KTRandom.ResetAllGlobalRandoms(5);
            KTRandom.GetUniversalRandomValue();
            Assert.Equal(second, KTRandom.GetUniversalRandomValue());
        }
    }

    /// <summary>The game checks the levels of its server on another thread. A rocket without a direction draws one.</summary>
    [Fact]
    public void BlocksMadeOnAnotherThreadDontChangeTheLevel()
    {
        KTRandom.ResetAllGlobalRandoms(5);
        int drawn = KTRandom.GetUniversalRandomValue();
        KTRandom.ResetAllGlobalRandoms(5);
        var check = new Thread(static () => new BlockKey("S1").GetNewBlock());
        check.Start();
        check.Join();
        Assert.Equal(drawn, KTRandom.GetUniversalRandomValue());
    }
}

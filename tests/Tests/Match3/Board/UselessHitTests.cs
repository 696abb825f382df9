using System.Globalization;
using System.Reflection;
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>The game says beforehand whether a hit would change anything. These tests compare that with what the hit does.</summary>
public class UselessHitTests : BoardTest
{
    const int Blows = 7;

    public static TheoryData<string> Kinds =>
        [.. BlockDataFactory.GetAllTypeBlocks().Where(static kind => kind is not (Block_Blank or Block_Child)).Select(static kind => BlockKey.ToString(kind)!)];

    /// <summary>
    /// Hits each kind of block up to seven times. Before each hit the game must say correctly whether the hit will change anything.
    /// The goal asks for only two things, so later hits on a block that gives things are useless.
    /// </summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void WhatIsSaidToTakeABlowChangesByIt(string kind)
    {
        const int side = 7, middle = side * 3 + 3;
        var cells = Enumerable.Range(0, side * side).Select(i => $"N:{"RGBY"[(i / side + i % side * 2) % 4]}").ToArray();
        var struck = BlockKey.Parse(kind).GetNewBlock()!;
        foreach (var offset in struck.InitialShape) cells[middle + offset.X * side + offset.Y] = struck.Layer == Layer.Block ? "" : "X:";
        cells[middle] = struck.Layer == Layer.Block ? kind : $"{kind}|X:";
        PlayRecord(side, side, string.Join(',', cells), missions: $"{struck.BlockID}::2,N:P:99");
        Settle();

        for (int blow = 0; blow < Blows && Cell(3, 3).info.Struck is { } there; blow++)
        {
            bool said = there.TakesHits;
            string before = State();
            Assert.Equal(said, Board.objects.boosters[Booster.Type.Hammer].Prototype.Get<Booster>()!.IsOfUseAt(Cell(3, 3)));
            Cell(3, 3).info.OnCrush(new(null, nearCrush: false, specialCrush: true));
            Settle(2400);
            Assert.True(said == (State() != before), $"blow {blow + 1}: it was said to {(said ? "change" : "spare")} it\n{before}\n{State()}");
        }
    }

    /// <summary>
    /// Describes the board: the goals, how many blocks there are, and each block with its fields. Plain pieces are left out, since
    /// they may be shuffled.
    /// </summary>
    static string State()
    {
        var blocks = Board.slotList.SelectMany(static cell => cell.Blocks.Exists.Values).ToList();
        return string.Join(' ', [.. Level.missions.Select(static goal => $"{goal.count}"), $"{blocks.Count}",
            .. blocks.Where(static block => block.info is not Block_Normal)
                .Select(static block => $"{block.slot!.index}{BlockKey.ToString(block.info!)}({Memory(block.info!)})")]);
    }

    static string Memory(Block block)
    {
        var fields = new List<FieldInfo>();
        for (var type = block.GetType(); type != typeof(object); type = type!.BaseType)
            fields.AddRange(type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return string.Join(',', fields.Select(field => field.GetValue(block)).Select(static value => value switch
        {
            bool[] flags => string.Concat(flags.Select(static flag => flag ? '1' : '0')),
            bool or int or Enum => Convert.ToString(value, CultureInfo.InvariantCulture),
            _ => "",
        }));
    }

    [Theory]
    [InlineData(Booster.Type.Darts, "...", false)]
    [InlineData(Booster.Type.Darts, "~.~", true)]
    [InlineData(Booster.Type.Darts, "~~~", false)]
    [InlineData(Booster.Type.Darts, ".#.", true)]
    [InlineData(Booster.Type.Roller, "#.#", false)]
    [InlineData(Booster.Type.Hammer, "#.#", false)]
    public void ALineIsOfUseForAnyOfItsCells(Booster.Type type, string row, bool isOfUse)
    {
        Play([row.Replace('~', 'p')]);
        foreach (var cell in Board.slotList)
            if (cell.Blocks[Layer.Block] is { info: Block_Normal } piece) piece.Delete(isActivateCollect: false);
        Assert.Equal(isOfUse, Board.objects.boosters[type].Prototype.Get<Booster>()!.IsOfUseAt(Cell(1, 0)));
    }
}

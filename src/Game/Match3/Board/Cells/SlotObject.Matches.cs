
namespace Module_3Match;

/// <summary>Whether the cell is part of a match, or would be if another piece stood in it.</summary>
public sealed partial class SlotObject
{
    static readonly Match[] linesAndSquares = [new Match_NormalCrush(), new Match_2x2()];
    static readonly Match[] linesOnly = [MatchPriortyData.List[^1]];

    public Match.Result? GetMatchResult(bool stableCheck)
    {
        if (!IsSearchable() || Blocks[Layer.Block]?.info is not Block_Normal { level: not 0 } piece) return null;
        var region = MatchAssistant.GetContinuousSlotInfo(index, piece, null, stableCheck, searchableCheck: true);
        return FirstMatch(MatchPriortyData.List, region, stableCheck);
    }

    public Match.Result? GetFakeMatchResult(BlockObject? block, bool stableCheck) =>
        FakeMatch(block, stableCheck, MatchPriortyData.List);

    public Match.Result? GetFakeMatchResultOnlyLowestPriority(BlockObject? block, bool stableCheck) =>
        FakeMatch(block, stableCheck, linesOnly);

    /// <summary>The line or square that a piece of this kind would complete here, null if none. For the first fill of the board.</summary>
    public Match.Result? GetFakeMatchResultWhenBoardInitialize(BlockKey key, bool stableCheck)
    {
        if (key.GetNewBlock() is not Block_Normal) return null;
        // The block is created twice on purpose. A key without a colour draws a random colour each time, and with fewer draws
        // seeded levels with such keys would change.
        var piece = key.GetNewBlock()!;
        var region = MatchAssistant.GetContinuousSlotInfo(index, piece, null, stableCheck: true, searchableCheck: false);
        return FirstMatch(linesAndSquares, region, stableCheck);
    }

    Match.Result? FakeMatch(BlockObject? block, bool stableCheck, IReadOnlyList<Match> shapes)
    {
        if (!IsSearchable() || block?.info is not Block_Normal piece) return null;
        var region = MatchAssistant.GetContinuousSlotInfo(index, piece, block.slot?.index, stableCheck, searchableCheck: true);
        return FirstMatch(shapes, region, stableCheck);
    }

    static Match.Result? FirstMatch(IReadOnlyList<Match> shapes, Match.ContinuousInfo? region, bool stableCheck)
    {
        if (region == null || region.pivots.Count <= 2) return null;
        for (int i = 0; i < shapes.Count; i++)
            if (shapes[i].GetResult(region, stableCheck) is { } result) return result;
        return null;
    }
}

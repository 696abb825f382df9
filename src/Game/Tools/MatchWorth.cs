using Module_3Match;

namespace Velmorra.Tools;

/// <summary>Rates a match as a casual player sees it: by the open goals that it serves, and the blockers that it clears.</summary>
static class MatchWorth
{
    const int Served = 10, Cleared = 1;

    static InGameManager Level => InGameManager.Instance;

    public static int Of(Match.Result match)
    {
        var piece = match.targetBlocks.Select(block => block.info).OfType<Block_Normal>().FirstOrDefault();
        return Hits(match, piece).Sum(Worth) + Served * (Painted(match) + BelowTreats(match) + Awaited(match, piece));
    }

    /// <summary>
    /// All blocks that a match hits, each once: the matched pieces, the ropes on them or the floor below them, and the blockers
    /// beside them.
    /// </summary>
    static HashSet<Block> Hits(Match.Result match, Block_Normal? piece)
    {
        var hits = new HashSet<Block>(match.targetBlocks.Select(block => block.info).OfType<Block>());
        foreach (var cell in match.targetSlots)
        {
            if (cell.Blocks[Layer.Equip]?.info is { } rope) hits.Add(rope);
            else if (cell.Blocks[Layer.Floor]?.info is { IsSpread: false } and not Floor_Marble) hits.Add(cell.Blocks[Layer.Floor]!.info!);
            foreach (var beside in cell.connectedSlots.Cardinals)
                if (Whole(beside.Blocks.Top?.info) is Blocker blocker && blocker.IsHitBeside(piece)) hits.Add(blocker);
        }
        return hits;
    }

    static Block? Whole(Block? block) => block is Block_Child part ? part.parent?.info : block;

    static int Worth(Block block) => Level.missions.Exists(goal => goal.count > 0 && block.CountFor(goal.block.CollectKey) > 0) ? Served
        : block is Blocker ? Cleared : 0;

    static int Painted(Match.Result match) =>
        match.targetSlots.Exists(cell => cell.ExistSpread()) ? match.targetSlots.Count(cell => !cell.ExistSpread() && cell.IsSpreadable()) : 0;

    /// <summary>
    /// How far the match lets treats fall: one cell for each matched piece below a treat. Treats have to reach the bottom.
    /// </summary>
    static int BelowTreats(Match.Result match) => BoardManager.Instance.slotList
        .Where(cell => cell.Blocks[Layer.Block]?.info is Block_BringDown)
        .Sum(treat => match.targetSlots.Count(cell => cell.index.X == treat.index.X && cell.index.Y < treat.index.Y));

    /// <summary>How many pieces of the match go to a blocker that collects their colour, like a curtain or a mower.</summary>
    static int Awaited(Match.Result match, Block_Normal? piece) =>
        piece != null && Level.CollectAssistant!.IsExistCollector(piece.CollectKey) ? match.targetBlocks.Count : 0;
}

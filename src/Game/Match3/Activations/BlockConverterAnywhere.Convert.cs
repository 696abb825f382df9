/*
 * Swaps each held piece for its new block and then checks the new block for a match.
 * ConvertBlockRoutine runs once for each chosen piece, side by side with the others, and adds what
 * it creates to createdBlockList. ActivateRoutine later starts WaitNMatchRoutine for the blocks in
 * that list.
 */
using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

public sealed partial class BlockConverterAnywhere
{
    IEnumerator<Wait> ConvertBlockRoutine(BlockObject piece)
    {
        // With a count of 0 the piece is given back; a count of -1 doesn't stop the conversion,
        // nor does a kind without an entry.
        bool usedUp = isAffectByDropCount && BlockGenerator.GlobalDropInfo.TryGetValue(convertTo, out var drop) && drop.count is < 1 and not -1;
        if (usedUp || piece.slot == null)
        {
            GiveBack(piece);
            yield break;
        }
        // Taken before the flight, so each exit below that creates no block puts it back with
        // AddDropInfo.
        BlockGenerator.ReduceDropInfo(convertTo.id, convertTo.parameter);
        piece.SetState(Transform);
        var flight = BoardManager.Instance.CreateEffect(slot.index, "FakeBlockFly", convertTo.ToString(), effectDelay) as Effect_FakeBlockFly;
        if (flight != null)
        {
            flight.Object.WorldPosition = Object.WorldPosition + spawnOffset;
            flight.target = piece.slot.Object;
        }
        for (float left = effectDelay; left > 0; left -= Time.Delta)
        {
            Settle(piece);
            yield return Wait.NextFrame;
        }
        if (piece.slot is not { } cell)
        {
            BlockGenerator.AddDropInfo(convertTo.id, convertTo.parameter);
            if (piece.info != null) piece.info.level = 1;
            yield break;
        }
        // Kept so that the new block appears where the old piece was, even partway through a fall.
        var place = piece.Object.Position;
        piece.info!.OnHide(new(null));
        piece.Delete(true);
        if (BoardManager.Instance.CreateBlock(cell.index, convertTo.id, convertTo.parameter, false, false) is not { } made)
        {
            BlockGenerator.AddDropInfo(convertTo.id, convertTo.parameter);
            yield break;
        }
        made.Object.Position = place;
        createdBlockList.Add(made);
        if (flight != null) flight.target = made.Object;
    }

    static IEnumerator<Wait> WaitNMatchRoutine(BlockObject block)
    {
        if (block is not { slot: { } cell, info: { } logic }) yield break;
        // If another block holds this layer of the cell by now, the new one is removed.
        if (cell.Blocks[logic.Layer] != block)
        {
            block.Delete(true);
            yield break;
        }
        yield return Wait.Seconds(Global.DropDelay);
        while (!block.Object.IsRunning && block.State == Drop) yield return Wait.NextFrame;
        // The object may carry other logic after the wait, so the match is checked only if it is
        // still the same block.
        if (block.Object.IsRunning && block.info == logic) InGameManager.Instance.MatchAssistant?.MatchBlock(block, 0, false);
    }
}

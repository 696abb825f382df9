/*
 * Converts the chosen pieces, one ConvertBlockRoutine for each. The routine takes a block from the
 * drop table, flies an effect to the piece's cell and lets Replace swap the piece. The drop is
 * taken before the flight, so that routines running side by side see it in IsUsedUp, and it is
 * returned if no block results.
 */
using Velmorra.Engine;

namespace Module_3Match;

public sealed partial class BlockConverterAnywhere
{
    /// <summary>
    /// A count of 0 is used up. A count of -1 isn't, nor is a kind without an entry in the table.
    /// </summary>
    bool IsUsedUp => isAffectByDropCount && BlockGenerator.GlobalDropInfo.TryGetValue(convertTo, out var drop) && drop.count is < 1 and not -1;

    IEnumerator<Wait> ConvertBlockRoutine(Block_Normal piece)
    {
        if (IsUsedUp || !piece.IsOnBoard)
        {
            GiveBack(piece);
            yield break;
        }
        BlockGenerator.ReduceDropInfo(convertTo.id, convertTo.parameter);
        var cell = piece.obj!.slot!;
        var flight = BoardManager.Instance.CreateEffect(slot.index, "FakeBlockFly", convertTo.ToString(), effectDelay) as Effect_FakeBlockFly;
        if (flight != null)
        {
            flight.Object.WorldPosition = Object.WorldPosition + spawnOffset;
            flight.target = cell.Object;
        }
        for (float left = effectDelay; left > 0; left -= Time.Delta)
        {
            // The piece may still be falling when it is chosen, so it goes on settling during the
            // flight.
            Settle(piece);
            yield return Wait.NextFrame;
        }
        if (Replace(piece, cell) is not { } made)
        {
            BlockGenerator.AddDropInfo(convertTo.id, convertTo.parameter);
            yield break;
        }
        createdBlockList.Add(made.info!);
        if (flight != null) flight.target = made.Object;
    }

    BlockObject? Replace(Block_Normal piece, SlotObject cell)
    {
        if (!piece.IsOnBoard) return null;
        var place = piece.obj!.Object.Position;
        piece.OnHide(new(null));
        piece.obj.Delete(isActivateCollect: true);
        // The routine has already taken the drop, so creating the block must not take it a second
        // time.
        var made = BoardManager.Instance.CreateBlock(cell.index, convertTo, reduceDropInfo: false);
        if (made != null) made.Object.Position = place;
        return made;
    }

    static IEnumerator<Wait> WaitNMatchRoutine(Block block)
    {
        if (!block.IsOnBoard) yield break;
        yield return Wait.Seconds(Global.DropDelay);
        if (block.IsOnBoard) InGameManager.Instance.MatchAssistant?.MatchBlock(block.obj!, 0, isUpBlockCheckOn: false);
    }
}

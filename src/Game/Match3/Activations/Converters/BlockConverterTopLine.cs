/*
 * Initialize picks the pieces and stores their cells in slotList, in the same order as blockList,
 * so that an index means the same pair in both. ActivateRoutine locks the cells, sends an effect
 * to each, waits for effectDelay, and then replaces pair by pair before it unlocks the cells.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Turns plain pieces into another kind, from the top row down. A broken chest throws its treats this way.</summary>
public sealed class BlockConverterTopLine : Activate
{
    /// <summary>
    /// Initialize doesn't set this, so the creator has to, before the flights begin.
    /// </summary>
    public BlockKey convertTo;
    public float effectDelay;
    List<Block> blockList = [];
    List<SlotObject> slotList = [];

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        int count = ParameterNumber.Read(parameter);
        blockList = InGameManager.Instance.TargetAssistant!.GetNormalTargetFromUpper(Time.Frame, count);
        slotList = blockList.ConvertAll(piece => piece.obj!.slot!);
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Transform);
        yield return Run(Appear());
        // Waits a frame, because the creator still moves this object to the place where the flights begin.
        yield return Wait.NextFrame;
        foreach (var cell in slotList)
        {
            var effect = BoardManager.Instance.CreateEffect(slot.index, "FakeBlockFly", convertTo.ToString(), effectDelay);
            // Without an effect only the flight is missing; the cell still gets its new block
            // below.
            if (effect is not Effect_FakeBlockFly flight) continue;
            flight.Object.WorldPosition = Object.WorldPosition;
            flight.target = cell.Object;
        }
        if (effectDelay > 0) yield return Wait.Seconds(effectDelay);
        // With an empty kind the flights are shown, but the pieces stay as they are.
        if (!convertTo.IsEmpty)
            for (int i = 0; i < blockList.Count; i++) Replace(blockList[i], slotList[i]);
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Normal);
        OnDespawn();
    }

    /// <summary>
    /// If the piece has gone during the flight, there is nothing to remove, but the new block is
    /// still created in the remembered cell.
    /// </summary>
    void Replace(Block piece, SlotObject cell)
    {
        if (piece.IsOnBoard)
        {
            piece.OnHide(new(null));
            piece.obj!.Delete(isActivateCollect: true);
        }
        BoardManager.Instance.CreateBlock(cell.index, convertTo);
    }
}

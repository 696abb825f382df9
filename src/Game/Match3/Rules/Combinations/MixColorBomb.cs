/*
 * Runs the combinations of a colour bomb as routines on the board. With a plain piece, the two are
 * swapped and a BlockConverter gets the plain piece's key; with another special, the converter
 * gets that special's key, and a copy of the special is set off at the end. Two colour bombs need
 * no converter and hit the cells directly. The routines lock cells with the Transform state while
 * they wait, and since locks are counted, each path must release what it locked.
 */
using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>The colour bomb with a plain piece: every piece of that colour is hit, except under covers.</summary>
public sealed class Mix_5x1Normal : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        if (createDelay > 0) yield return Wait.Seconds(createDelay);
        // The bomb may be on either side of the swap. Both pieces are picked out now, so that wild
        // and plain still name them after they have changed cells.
        bool isAWildBlock = A.Blocks[Layer.Block]?.info is Block_5x1;
        var wild = (isAWildBlock ? A : B).Blocks[Layer.Block]!;
        var plain = (isAWildBlock ? B : A).Blocks[Layer.Block]!;
        var key = new BlockKey(plain.info!);
        SpreadPaint(A, B);
        SpreadPaint(B, A);
        yield return BoardManager.Instance.Run(SwapRoutine());

        // Asked from the piece after the swap, since A and B no longer tell where it lies.
        var plainCell = plain.slot!;
        foreach (var block in plainCell.Blocks.NonAttached) block.SetState(Normal);
        // The plain piece's new place counts as a match only from four cells on; a match of three
        // is passed over here.
        if (plainCell.GetMatchResult(stableCheck: true) is { targetSlots.Count: > 3 } match)
            InGameManager.Instance.MatchAssistant?.MatchSlot(match, plainCell, true);

        var wildCell = wild.slot!;
        // If no converter is created, the wait below ends at once and the cell is still released.
        var converter = (BlockConverter?)BoardManager.Instance.CreateActivate(wildCell.index, Activates.Special_5x1, key.ToString());
        wildCell.SetState(SlotObject.SlotState.Transform);
        wild.Delete(isActivateCollect: true);
        while (converter is { isEnd: false }) yield return Wait.NextFrame;
        // The neighbours get their near hit only after the converter has ended, while the bomb's
        // cell is still locked. At the board's edge there may be no neighbour.
        foreach (var way in Directions.Cardinal) wildCell.connectedSlots[way]?.info.OnNearCrush(new(new Block_5x1(), userCrush: true));
        wildCell.SetState(SlotObject.SlotState.Normal);
    }

    /// <summary>Swaps the two pieces. In other combinations they come together in one cell instead.</summary>
    IEnumerator<Wait> SwapRoutine()
    {
        Move(A, B);
        Move(B, A);
        yield return Wait.Seconds(Global.SwapDuration);
        SwapAssistant.SwapBlocks(A, B, swapInfo!.blocksA, swapInfo.blocksB);
        // A piece a hair above its cell would start to fall.
        foreach (var block in swapInfo.blocksA.Concat(swapInfo.blocksB)) block.Object.Position = default;

        static void Move(SlotObject from, SlotObject to)
        {
            foreach (var block in from.Blocks.NonAttached)
            {
                block.SetState(Transform);
                block.Object.MoveToWorld(to.Object.WorldPosition, Global.SwapDuration);
            }
        }
    }
}

/// <summary>The colour bomb with another special: the commonest colour turns into that special, and all go off.</summary>
public sealed class Mix_5x1Other : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        // The partner must be read before DeletePieces, because PartnerOf looks for it in the two
        // cells.
        var other = PartnerOf<Block_5x1>();
        var key = other == null ? new BlockKey() : new BlockKey(other);
        DeletePieces();
        var copy = BoardManager.Instance.CreateBlock(B.index, key);
        copy?.SetState(Transform);

        var hit = new CrushInfo(new Block_5x1(), A.AnySpreadBlock(), userCrush: true);
        // The same id goes into the hit's parameter and the converter's originCrushId. The copy is
        // set off with this very hit once the converter has ended.
        hit.parameter = hit.id.ToString(CultureInfo.InvariantCulture);
        if (CreateActivate(Activates.Special_5x1, key.ToString()) is BlockConverter converter)
        {
            converter.originCrushId = hit.id;
            while (!converter.isEnd) yield return Wait.NextFrame;
        }
        SetStateTransform(false);
        // The copy may be missing or have lost its block by now. Both cells are released before
        // this exit, so they don't stay locked.
        if (copy is not { info: { } special }) yield break;
        copy.SetState(Normal);
        copy.Run(special.OnCrush(hit));
    }
}

/// <summary>Two colour bombs: every cell of the board takes one hit.</summary>
public sealed class Mix_5x15x1 : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        var board = BoardManager.Instance;
        board.isInputLock = true;
        yield return board.Run(Open());
        // For the combination's two cells this is a second lock on top of the one from Open. The
        // loop after the wait releases one, so these two stay locked during the hits, until
        // SetStateTransform at the end.
        foreach (var cell in board.slotList) cell.SetState(SlotObject.SlotState.Transform);
        DeletePieces();
        if (board.CreateEffect(slot.index, "5x15x1") is { delayTime: > 0 } effect) yield return Wait.Seconds(effect.delayTime);
        foreach (var cell in board.slotList) cell.SetState(SlotObject.SlotState.Normal);

        var hit = new CrushInfo(null, slot.AnySpreadBlock(), nearCrush: false, specialCrush: true);
        var size = board.map.size;
        // The board's full size to each side covers it from any cell: with 9 columns, a cell in
        // column 8 must reach 8 to the left, and -9 is enough.
        if (hit.spreadBlock == null) board.AreaSpread(slot.index, (-size.X, size.X), (-size.Y, size.Y));
        foreach (var cell in board.slotList) cell.info.OnCrush(hit);
        Haptics.Play(Haptic.Heavy);
        SetStateTransform(false);
        board.isInputLock = false;
    }
}

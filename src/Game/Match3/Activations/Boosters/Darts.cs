/*
 * Strikes one whole row: the object moves to column 0, and after an optional delay the row is hit
 * from left to right while board input is locked.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Hits every cell of a row, from the left edge.</summary>
public sealed class Darts : LineBooster
{
    public override void SetTransform(SlotObject pivot)
    {
        this.pivot = BoardManager.Instance.GetSlotEndOfLine(pivot.index, Direction.Left);
        base.SetTransform(pivot);
        // Undoes the column offset: with the pivot in column 3, the object moves three slot widths
        // left.
        Object.X -= pivot.index.X * Global.SlotOffset;
    }

    protected override List<SlotObject?> LineThrough(SlotObject pivot) => BoardManager.Instance.GetSlots((0, pivot.index.Y), Direction.Right);

    public override IEnumerator<Wait> ActivateRoutine()
    {
        var board = BoardManager.Instance;
        board.isInputLock = true;
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        Haptics.Play(Haptic.Activation);
        Strike(LineThrough(pivot!), Block_4x1.Type.H);
        yield return Wait.Seconds(1);
        board.isInputLock = false;
        Despawn();
    }
}

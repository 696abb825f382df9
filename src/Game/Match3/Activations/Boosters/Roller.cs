/*
 * Strikes one whole column from row 0 upwards, and frees input and cells when the pass ends, two
 * seconds before the object despawns.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Hits every cell of a column, from the lower edge up. Blocks only fall into the column after the roller has passed.</summary>
public sealed class Roller : LineBooster
{
    public override void SetTransform(SlotObject pivot)
    {
        this.pivot = BoardManager.Instance.GetSlotEndOfLine(pivot.index, Direction.Down);
        base.SetTransform(pivot);
        Object.Y -= pivot.index.Y * Global.SlotOffset;
    }

    protected override List<SlotObject?> LineThrough(SlotObject pivot) => BoardManager.Instance.GetSlots((pivot.index.X, 0), Direction.Up);

    public override IEnumerator<Wait> ActivateRoutine()
    {
        var board = BoardManager.Instance;
        board.isInputLock = true;
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        var line = LineThrough(pivot!);
        foreach (var cell in line) cell?.SetState(SlotObject.SlotState.Transform);
        Haptics.Play(Haptic.Activation);
        Strike(line, Block_4x1.Type.V);
        // Holes count too, as they take up time in the strike. With 9 cells and 0.1 seconds each,
        // the last hit is due at 0.8 and the column unlocks at 0.9.
        yield return Wait.Seconds(effectDelay * line.Count);
        foreach (var cell in line) cell?.SetState(SlotObject.SlotState.Normal);
        board.isInputLock = false;
        yield return Wait.Seconds(2);
        Despawn();
    }
}

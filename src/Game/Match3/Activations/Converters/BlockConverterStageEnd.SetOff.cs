using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>How the special pieces of a won level are set off, and how everything is unlocked in the end.</summary>
public partial class BlockConverterStageEnd
{
    const float convertCrushDelay = 0.05f;

    List<SlotObject> lockedCells = [];

    /// <summary>The special pieces of this pass that haven't been set off yet.</summary>
    readonly Queue<Block> waiting = [];

    /// <summary>The effect that marks each piece, until the piece is set off.</summary>
    readonly Dictionary<Block, Effect> effectList = [];

    /// <summary>Called just before a special piece is set off.</summary>
    protected virtual void OnBlockCrush(BlockObject block) { }

    /// <summary>Sets off all special pieces on the board, one after another. They are locked first, so that none goes off early.</summary>
    IEnumerator<Wait> SetOffAll()
    {
        foreach (var special in BoardManager.Instance.GetSpecialBlocks())
        {
            special.SetState(Transform);
            waiting.Enqueue(special.info!);
        }
        while (waiting.TryDequeue(out var special))
        {
            if (!special.IsOnBoard || special.level < 1) continue;
            if (effectList.Remove(special, out var effect)) effect.OnDespawn();
            special.obj!.SetState(Normal);
            OnBlockCrush(special.obj);
            special.obj.slot!.info.OnCrush(new(null, slot.AnySpreadBlock(), specialCrush: true));
            yield return Wait.Seconds(convertCrushDelay);
        }
        yield return Wait.Seconds(0.5f);
    }

    public override void OnDespawn() => BoardManager.Instance.Run(DespawnRoutine(isSkip));

    protected IEnumerator<Wait> DespawnRoutine(bool isSkip)
    {
        while (!isSkip && !BoardManager.Instance.IsBoardStable()) yield return Wait.NextFrame;
        LetGo();
        InGameManager.Instance.ModePanel?.UpdateState(0);
        base.OnDespawn();
    }

    /// <summary>
    /// Unlocks all cells and pieces that are still locked, since a tap can end the show at any moment. Without this, the board
    /// would never come to rest.
    /// </summary>
    void LetGo()
    {
        ReleaseCells();
        while (waiting.TryDequeue(out var special))
            if (special.IsOnBoard && special.level > 0) special.obj!.SetState(Normal);
        foreach (var (block, effect) in effectList)
            if (block.IsOnBoard) effect.OnDespawn();
        effectList.Clear();
    }

    void ReleaseCells()
    {
        foreach (var cell in lockedCells) cell.SetState(SlotObject.SlotState.Normal);
        lockedCells.Clear();
    }
}

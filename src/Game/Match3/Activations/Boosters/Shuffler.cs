using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Shuffles the pieces of the board, special ones too. Covered and tied pieces stay in their cells.</summary>
public sealed class Shuffler : Booster
{
    public float delayTime;

    public override bool IsOfUseAt(SlotObject pivot) =>
        BoardManager.Instance.IsExistNormalBlockInBoard() && ShuffleAssistant.CanShuffle(withSpecials: true);

    public override void SetTransform(SlotObject pivot)
    {
        base.SetTransform(pivot);
        Object.WorldPosition = BoardManager.Instance.boardParent.WorldPosition;
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        var (board, level) = (BoardManager.Instance, InGameManager.Instance);
        board.isInputLock = true;
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        // A shuffle does nothing while the board is moving. Without this wait, the booster would be wasted.
        while (board.workingActivates.Count > 0 || !board.IsBoardStable()) yield return Wait.NextFrame;
        Haptics.Play(Haptic.Activation);
        if (level is { state: InGameManager.GameState.Play, ShuffleAssistant: { } shuffle })
            shuffle.Run(shuffle.Shuffle(checkException: false, checkMatchCase: false));
        yield return Wait.Seconds(4);
        board.isInputLock = false;
        Despawn();
    }
}

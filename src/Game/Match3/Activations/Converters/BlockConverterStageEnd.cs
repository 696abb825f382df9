/*
 * Spends the moves left after a won level. Initialize draws one special kind for each move,
 * ConvertMoves swaps them in for plain pieces, and ActivateRoutine then repeats SetOffAll until no
 * special piece is left and the board is stable. The conversions overlap and share moveCount,
 * which is both the number shown and the index into randomSpecialKeyList. Through effectList they
 * hand their trail effects to the code that sets the pieces off or ends the show.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// The reward of a won level: every move that is left flies to a piece and makes it special. Then all special pieces go off, pass
/// after pass, until the board rests. A tap ends the show.
/// </summary>
public partial class BlockConverterStageEnd : Activate, IUpdate
{
    const float Stagger = 0.2f;
    static readonly string[] blockKeys = ["S1", "S3"];

    protected List<Block> randomSpecialKeyList = [];
    protected bool isSkip;
    int moveCount;
    Vector3 moveTextUIPosition;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        isSkip = false;
        // A negative count becomes 0, since Enumerable.Range throws on negative numbers.
        moveCount = Math.Max(0, InGameManager.Instance.move.count);
        randomSpecialKeyList = [.. Enumerable.Range(0, moveCount).Select(_ => RandomSpecial())];
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    static Block RandomSpecial() => new BlockKey(blockKeys[KTRandom.GetUniversalRandomValue(0, blockKeys.Length)]).GetNewBlock()!;

    public virtual void Update()
    {
        if (!Pointer.WentDown()) return;
        // Must be set before OnDespawn, which passes it on so that the despawn doesn't wait for
        // the board to rest.
        isSkip = true;
        OnDespawn();
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        moveTextUIPosition = InGameManager.Instance.ModePanel?.GetUIPosition() ?? Object.WorldPosition;
        yield return Run(Appear());
        yield return Run(ConvertMoves());
        var board = BoardManager.Instance;
        while (board.IsBoardContainsAnySpecialBlocks() || !board.IsBoardStable()) yield return Run(SetOffAll());
        OnDespawn();
    }

    IEnumerator<Wait> ConvertMoves()
    {
        var pieces = InGameManager.Instance.TargetAssistant!.GetNormalTargetRandom(Time.Frame, moveCount, isExceptOrange: true);
        lockedCells = pieces.ConvertAll(piece => piece.obj!.slot!);
        foreach (var cell in lockedCells) cell.SetState(SlotObject.SlotState.Transform);
        for (int i = 0; i < pieces.Count; i++) Run(ConvertBlockRoutine(pieces[i], i * Stagger));
        // The conversions aren't awaited, only timed. With 5 pieces the last one starts after 0.8
        // seconds and lands at about 1.1, while the cells stay locked until 2.
        if (pieces.Count > 0) yield return Wait.Seconds(pieces.Count * Stagger);
        yield return Wait.Seconds(pieces.Count > 0 ? 1 : 0.5f);
        ReleaseCells();
    }

    IEnumerator<Wait> ConvertBlockRoutine(Block_Normal piece, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // A piece that went away during the delay costs no move, and its cell is unlocked by
        // ReleaseCells.
        if (!piece.IsOnBoard) yield break;
        var cell = piece.obj!.slot!;
        Audio.Play("remaining_moves_count");
        if (BoardManager.Instance.CreateEffect(slot.index, "GameEnd-Throw", "x", 0) is not Effect_TrailTarget throwEffect) yield break;
        throwEffect.SetTarget(piece.obj.Object);
        throwEffect.Object.WorldPosition = moveTextUIPosition;
        effectList[piece] = throwEffect;
        yield return Wait.Seconds(0.3f);

        effectList.Remove(piece);
        if (!piece.IsOnBoard) yield break;
        // Lowered before it is used as an index, so the kinds are taken from the end of the list:
        // 3 moves read entries 2, 1 and 0.
        moveCount--;
        Audio.Play("remaining_moves_count_pop");
        Haptics.Play(Haptic.Light);
        throwEffect.SetTarget(cell.Object);
        piece.obj.Delete(isActivateCollect: true);
        var key = new BlockKey(randomSpecialKeyList[moveCount].BlockID);
        if (BoardManager.Instance.CreateBlock(cell.index, key, reduceDropInfo: false) is { info: { } special } made)
        {
            throwEffect.SetTarget(made.Object);
            // Files the effect under the new block, so that SetOffAll finds and ends it when that
            // block goes off.
            effectList[special] = throwEffect;
        }
        InGameManager.Instance.ModePanel?.UpdateState(moveCount);
    }
}

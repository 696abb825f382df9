/*
 * Turns the moves that are left into special blocks and then clears the board of specials.
 * Initialize draws one special for each move, and ActivateRoutine starts a staggered
 * ConvertBlockRoutine for each piece it finds. These routines share moveCount, which is both the
 * number shown on the panel and the index of the next special. After the flights, SetOffAll is
 * repeated until no special is left and the board is stable. OnDespawn leaves the ending to
 * DespawnRoutine, which waits for a stable board unless Update has seen a tap.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// The reward of a won level: every move that is left flies to a piece and makes it special, then all specials go off,
/// pass after pass, until the board rests. A tap ends it.
/// </summary>
public class BlockConverterStageEnd : Activate, IUpdate
{
    const float Stagger = 0.2f, convertCrushDelay = 0.05f;
    static readonly string[] blockKeys = ["S1", "S3"];

    protected List<Block> randomSpecialKeyList = [];
    protected bool isSkip;
    int moveCount;
    Vector3 moveTextUIPosition;
    Dictionary<BlockObject, Effect> effectList = [];

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        isSkip = false;
        // A negative count becomes zero, since Enumerable.Range below throws on a negative one.
        moveCount = Math.Max(0, InGameManager.Instance.move.count);
        randomSpecialKeyList = [.. Enumerable.Range(0, moveCount).Select(_ => new BlockKey(blockKeys[KTRandom.GetUniversalRandomValue(0, 2)]).GetNewBlock()!)];
        effectList = [];
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public virtual void Update()
    {
        if (!Pointer.WentDown()) return;
        isSkip = true;
        OnDespawn();
    }

    /// <summary>Just before a special is set off.</summary>
    protected virtual void OnBlockCrush(BlockObject block) { }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        moveTextUIPosition = InGameManager.Instance.ModePanel?.GetUIPosition() ?? Object.WorldPosition;
        yield return Run(Appear());
        var pieces = InGameManager.Instance.TargetAssistant!.GetNormalTargetRandom(Time.Frame, moveCount, false, true, false, false);
        var cells = pieces.ConvertAll(piece => piece.obj!.slot!);
        foreach (var cell in cells) cell.SetState(SlotObject.SlotState.Transform, true);
        for (int i = 0; i < pieces.Count; i++) Run(ConvertBlockRoutine(pieces[i], i * Stagger));
        // With five pieces, the last flight starts at 0.8 seconds and lands at 1.1, while the
        // cells stay held until 1.0 + 1 = 2.0 seconds. So the conversions are over before the
        // cells are released.
        if (pieces.Count > 0) yield return Wait.Seconds(pieces.Count * Stagger);
        yield return Wait.Seconds(1);
        foreach (var cell in cells) cell.SetState(SlotObject.SlotState.Normal, true);

        var board = BoardManager.Instance;
        while (board.IsBoardContainsAnySpecialBlocks() || !board.IsBoardStable()) yield return Run(SetOffAll());
        OnDespawn();
    }

    IEnumerator<Wait> ConvertBlockRoutine(Block_Normal piece, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        if (piece.obj is not { slot: { } cell } target) yield break;
        Audio.Play("remaining_moves_count");
        if (BoardManager.Instance.CreateEffect(slot.index, "GameEnd-Throw", "x", 0) is not Effect_TrailTarget throwEffect) yield break;
        throwEffect.SetTarget(cell.Object);
        throwEffect.Object.WorldPosition = moveTextUIPosition;
        yield return Wait.Seconds(0.3f);

        // Specials are taken from the end of the list: with three moves, the first landing lowers
        // moveCount to 2 and uses entry 2, and the third uses entry 0. With fewer pieces than
        // moves, the count stops above zero.
        moveCount--;
        Audio.Play("remaining_moves_count_pop");
        Haptics.Play(Haptic.Light);
        target.Delete(true);
        if (BoardManager.Instance.CreateBlock(cell.index, randomSpecialKeyList[moveCount].BlockID, "", false, false) is { } special)
        {
            // The effect now follows the new special and stays with it until SetOffAll removes it.
            throwEffect.SetTarget(special.Object);
            effectList[special] = throwEffect;
        }
        InGameManager.Instance.ModePanel?.UpdateState(moveCount);
    }

    /// <summary>One pass: none goes off early, each in its turn.</summary>
    IEnumerator<Wait> SetOffAll()
    {
        var specials = BoardManager.Instance.GetSpecialBlocks();
        foreach (var special in specials) special.SetState(Transform);
        foreach (var special in specials)
        {
            // An earlier blast in this pass may have removed a special or cost it its cell, so
            // each is checked again when its turn comes.
            if (special is not { slot: { } cell, info.level: > 0, Object.IsRunning: true }) continue;
            if (effectList.Remove(special, out var effect)) effect.OnDespawn();
            special.SetState(Normal);
            OnBlockCrush(special);
            cell.info.OnCrush(new(null, slot.AnySpreadBlock(), specialCrush: true), false);
            yield return Wait.Seconds(convertCrushDelay);
        }
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// Runs on the board, so that the wait doesn't depend on this object, which the base method
    /// returns to the pool. The routine keeps the value that isSkip has at this call.
    /// </summary>
    public override void OnDespawn() => BoardManager.Instance.Run(DespawnRoutine(isSkip));

    protected IEnumerator<Wait> DespawnRoutine(bool isSkip)
    {
        while (!isSkip && !BoardManager.Instance.IsBoardStable()) yield return Wait.NextFrame;
        base.OnDespawn();
    }
}

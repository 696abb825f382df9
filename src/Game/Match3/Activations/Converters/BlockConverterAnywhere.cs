using System.Globalization;
using System.Numerics;
using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// Turns random plain pieces anywhere on the board into another kind, each after a flight. Toasters make toast with it, and the
/// large jelly bear makes little ones.
/// </summary>
public sealed partial class BlockConverterAnywhere : Activate
{
    public BlockKey convertTo;
    public float effectDelay;

    /// <summary>Whether the drop table limits how many blocks of the new kind are made.</summary>
    public bool isAffectByDropCount;

    /// <summary>Whether to wait until there are enough plain pieces for all conversions.</summary>
    public bool isWaitIfCannotCreateExactAmount;

    /// <summary>While true, the chosen pieces are held and not converted yet. Whoever created the activation sets this.</summary>
    public bool isNeedToWait;
    public bool isReady, isEnd;
    public Vector3 spawnOffset;

    int count;
    List<Block_Normal> blockList = [];
    List<SlotObject> slotList = [];
    List<Block> createdBlockList = [];

    static TargetAssistant Targets => InGameManager.Instance.TargetAssistant!;

    /// <summary>Starts the conversion. The parameter "4-O44:" turns four pieces into blocks of the kind O44.</summary>
    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        count = 1;
        if (parameter != "")
        {
            var parts = parameter.Split('-');
            count = int.Parse(parts[0], CultureInfo.InvariantCulture);
            convertTo = BlockKey.Parse(parts[1]);
        }
        spawnOffset = Vector3.Zero;
        isAffectByDropCount = isWaitIfCannotCreateExactAmount = isNeedToWait = isReady = isEnd = false;
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public void SetSpawnPositionOffset(Vector3 pos) => spawnOffset = pos;

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        yield return Wait.NextFrame;
        yield return Run(TakePieces());
        isReady = true;
        while (isNeedToWait)
        {
            foreach (var piece in blockList) Settle(piece);
            yield return Wait.NextFrame;
        }
        foreach (var conversion in blockList.ConvertAll(piece => Run(ConvertBlockRoutine(piece)))) yield return conversion;
        ReleaseCells();
        // The match checks of the new blocks run on the board, since they take longer than this activation.
        foreach (var made in createdBlockList) BoardManager.Instance.Run(WaitNMatchRoutine(made));
        blockList.Clear();
        OnDespawn();
    }

    IEnumerator<Wait> TakePieces()
    {
        var pieces = Choose();
        while (isWaitIfCannotCreateExactAmount && pieces.Count < count)
        {
            // A board at rest gets no new pieces by itself, so the level doesn't wait for this conversion.
            if (BoardManager.Instance.IsBoardStable()) BoardManager.Instance.workingActivates.Remove(this);
            yield return Wait.Seconds(0.5f);
            pieces = Choose();
        }
        BoardManager.Instance.workingActivates.Add(this);
        blockList = pieces;
        slotList = pieces.ConvertAll(piece => piece.obj!.slot!);
        foreach (var piece in pieces)
        {
            Targets.AddFromTargetBlockList(piece);
            piece.level = 0;
            piece.obj!.SetState(Transform);
        }
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Transform);

        List<Block_Normal> Choose() => Targets.GetNormalTargetRandom(Time.Frame, count, isExceptOrange: true);
    }

    /// <summary>Lets a chosen piece finish its fall, if it was still falling when it was chosen. Called in each frame.</summary>
    static void Settle(Block piece)
    {
        if (!piece.IsOnBoard) return;
        if (piece.obj!.Object.Y >= 0) piece.obj.DropPosition();
        if (piece.obj.Object.Y <= 0) piece.obj.Object.Position = Vector3.Zero;
    }

    /// <summary>Ends the conversion. The creator can call this early, if the pieces are no longer wanted.</summary>
    public override void OnDespawn()
    {
        ReleaseCells();
        foreach (var piece in blockList) GiveBack(piece);
        blockList.Clear();
        createdBlockList.Clear();
        isEnd = true;
        base.OnDespawn();
    }

    void ReleaseCells()
    {
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Normal);
        slotList.Clear();
    }

    static void GiveBack(Block piece)
    {
        Targets.RemoveFromTargetBlockList(piece);
        if (!piece.IsOnBoard) return;
        piece.level = 1;
        piece.obj!.SetState(Normal);
    }
}

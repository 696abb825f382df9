/*
 * Chooses plain pieces, holds them and their cells in the Transform state, and replaces them with
 * blocks of the kind in convertTo. Initialize resets the run and starts ActivateRoutine, which has
 * InitBlockList fill blockList and slotList, waits while isNeedToWait is set, and then starts one
 * ConvertBlockRoutine for each piece. isReady tells the creator that the pieces are held.
 * OnDespawn frees whatever the lists still contain, so it also serves a run that ends early.
 */
using System.Globalization;
using System.Numerics;
using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>Turns random plain pieces anywhere on the board into another kind, each after a flight.</summary>
public sealed partial class BlockConverterAnywhere : Activate
{
    public BlockKey convertTo;
    public float effectDelay;

    /// <summary>Honour how many blocks of the kind may still come.</summary>
    public bool isAffectByDropCount;

    /// <summary>Take all the pieces or none yet.</summary>
    public bool isWaitIfCannotCreateExactAmount;

    /// <summary>The chosen pieces are held until the creator clears this.</summary>
    public bool isNeedToWait;
    public bool isReady, isEnd;
    public Vector3 spawnOffset;

    string parameter = "";
    int count;
    List<BlockObject> blockList = [];
    /// <summary>
    /// The cell each piece had when it was chosen. The state is undone on these cells, even if a
    /// piece has since moved or lost its cell.
    /// </summary>
    Dictionary<BlockObject, SlotObject> slotList = [];
    List<BlockObject> createdBlockList = [];

    /// <summary>"4-O44:" takes four pieces.</summary>
    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        this.parameter = parameter;
        spawnOffset = Vector3.Zero;
        // Cleared here, so a creator has to set its flags after this call. convertTo and
        // effectDelay aren't reset and keep their values.
        isAffectByDropCount = isWaitIfCannotCreateExactAmount = isNeedToWait = isReady = isEnd = false;
        (blockList, slotList, createdBlockList) = ([], [], []);
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public void SetSpawnPositionOffset(Vector3 pos) => spawnOffset = pos;

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        // Leaves the creator time to set the flags before InitBlockList reads them, even when
        // createDelay is zero.
        yield return Wait.NextFrame;
        yield return Run(InitBlockList());
        foreach (var piece in blockList) piece.SetState(Transform);
        foreach (var cell in slotList.Values) cell.SetState(SlotObject.SlotState.Transform, true);
        isReady = true;
        while (isNeedToWait)
        {
            foreach (var piece in blockList) Settle(piece);
            yield return Wait.NextFrame;
        }
        foreach (var piece in blockList.ToArray()) Run(ConvertBlockRoutine(piece));
        if (effectDelay > 0) yield return Wait.Seconds(effectDelay);
        foreach (var cell in slotList.Values) cell.SetState(SlotObject.SlotState.Normal, true);
        // Their match checks outlive this activation.
        foreach (var made in createdBlockList) BoardManager.Instance.Run(WaitNMatchRoutine(made));
        // Emptied first, so that OnDespawn doesn't give back pieces that have been converted. When
        // OnDespawn comes earlier, the lists are still full and it releases their pieces and
        // cells.
        blockList.Clear();
        slotList.Clear();
        OnDespawn();
    }

    IEnumerator<Wait> InitBlockList()
    {
        count = 1;
        if (parameter != "")
        {
            // "4-O44:" gives a count of 4 and the kind parsed from "O44:". A parameter without a
            // hyphen throws; an empty one skips this step, leaving one piece and the present
            // convertTo.
            var parts = parameter.Split('-');
            count = int.Parse(parts[0], CultureInfo.InvariantCulture);
            convertTo = BlockKey.Parse(parts[1]);
        }
        var pieces = Choose();
        while (isWaitIfCannotCreateExactAmount && !IsExact(pieces))
        {
            // On a settled board no more pieces will come by themselves: the level may end without this one.
            if (BoardManager.Instance.IsBoardStable()) BoardManager.Instance.workingActivates.Remove(this);
            yield return Wait.Seconds(0.5f);
            pieces = Choose();
        }
        // The wait above may have taken this activation out, and from here on the level has to
        // wait for it again.
        BoardManager.Instance.workingActivates.Add(this);
        foreach (var piece in pieces)
        {
            if (piece.obj is not { slot: { } cell } obj) continue;
            InGameManager.Instance.TargetAssistant!.AddFromTargetBlockList(obj);
            // Level 0 lasts while the piece is held; GiveBack sets it to 1 again.
            piece.level = 0;
            blockList.Add(obj);
            slotList[obj] = cell;
        }

        List<Block_Normal> Choose() => InGameManager.Instance.TargetAssistant!.GetNormalTargetRandom(Time.Frame, count, false, true, false, false);
    }

    /// <summary>
    /// With a count of 4, three pieces fail, and so do four if one of them isn't running or has no
    /// cell.
    /// </summary>
    bool IsExact(List<Block_Normal> pieces) => pieces.Count >= count && pieces.TrueForAll(piece => piece.obj is { Object.IsRunning: true, slot: not null });

    /// <summary>A piece caught in its fall still comes to rest.</summary>
    static void Settle(BlockObject piece)
    {
        if (piece.slot == null) return;
        // At a height of exactly 0 both steps apply: the piece gets its drop call and is then set
        // to the cell's origin.
        if (piece.Object.Y >= 0) piece.DropPosition();
        if (piece.Object.Y <= 0) piece.Object.Position = Vector3.Zero;
    }

    public override void OnDespawn()
    {
        foreach (var cell in slotList.Values) cell.SetState(SlotObject.SlotState.Normal, true);
        foreach (var piece in blockList)
        {
            GiveBack(piece);
            InGameManager.Instance.TargetAssistant!.RemoveFromTargetBlockList(piece);
            InGameManager.Instance.TargetAssistant!.RemoveFromTargetSlotList(piece.slot);
        }
        isEnd = true;
        base.OnDespawn();
    }

    static void GiveBack(BlockObject piece)
    {
        piece.SetState(Normal);
        if (piece.info != null) piece.info.level = 1;
    }
}

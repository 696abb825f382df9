using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// The colour bomb at work: marks the pieces of one colour with rays, may turn each into a special piece, and crushes all.
/// </summary>
public sealed partial class BlockConverter : Activate
{
    const float MarkDelay = 0.06f, convertCrushDelay = 0.05f;

    /// <summary>The colours that running bombs collect: each takes another.</summary>
    public static List<BlockKey> TargetingBlockKey = [];

    /// <summary>From the start of a ray to its mark, and from the last mark to the crushes.</summary>
    public float effectDelay, despawnDelay;

    /// <summary>Shared by all crushes of a run without conversion. A combination puts its own here.</summary>
    public int originCrushId;
    public bool isEnd, isWait;

    BlockKey findBlock, transformBlock;
    string parameter = "";
    int convertingCount;
    List<SlotObject> slotList = [];
    List<BlockObject> blockList = [];
    Dictionary<BlockObject, Effect_TrailTarget> effList = [];

    bool IsNormalConvert => transformBlock.IsEmpty;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        (slotList, blockList, effList) = ([], [], []);
        this.parameter = parameter;
        convertingCount = 0;
        originCrushId = CrushInfo.TakeId();
        isEnd = isWait = false;
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        BoardManager.Instance.isInputLock = true;
        while (isWait) yield return Wait.NextFrame;
        Audio.Play("rainbow_start");
        SetFindAndTransformBlock(parameter);
        yield return Run(FindBlockLoopRoutine());
        if (despawnDelay > 0) yield return Wait.Seconds(despawnDelay);

        Audio.Play("rainbow_explode");
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Normal, true);
        float delay = 0;
        foreach (var piece in InCrushOrder())
        {
            if (!piece.Object.IsRunning) continue;
            Crush(piece, delay);
            if (!IsNormalConvert) delay += convertCrushDelay;
        }
        isEnd = true;
        BoardManager.Instance.isInputLock = false;
        TargetingBlockKey.Remove(findBlock);
        Haptics.Play(Haptic.Medium);
        OnDespawn();
    }

    /// <summary>Area bombs go off from the top, missiles from the bottom, all else as marked.</summary>
    List<BlockObject> InCrushOrder()
    {
        var alive = blockList.Where(piece => piece.Object.IsRunning && piece.slot != null);
        return transformBlock.id switch
        {
            "S3" => [.. alive.OrderByDescending(p => p.slot!.index.Y).ThenBy(p => p.slot!.index.X)],
            "S2" => [.. alive.OrderBy(p => p.slot!.index.Y).ThenByDescending(p => p.slot!.index.X)],
            _ => [.. alive],
        };
    }

    void Crush(BlockObject piece, float delay)
    {
        var cell = piece.slot!;
        var info = new CrushInfo(null, slot.AnySpreadBlock(), delay, 0, true, true, !IsNormalConvert, 1, IsNormalConvert ? originCrushId : -1);
        if (transformBlock.id is "S2" or "S3")
        {
            info.block = new Block_5x1();
            info.parameter = originCrushId.ToString(CultureInfo.InvariantCulture);
            if (transformBlock.id == "S3") info.effectDelay = 0;
            else info.spreadBlock ??= cell.AnySpreadBlock();
            cell.Run(CrushAfterTransformToNormalRoutine(info, piece));
            return;
        }
        DropRay(piece);
        piece.SetState(Normal);
        cell.info.OnCrush(info, false);
    }

    IEnumerator<Wait> CrushAfterTransformToNormalRoutine(CrushInfo info, BlockObject block)
    {
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        info.effectDelay = 0;
        DropRay(block);
        if (block.slot is not { } cell) yield break;
        block.SetState(Normal);
        cell.info.OnCrush(info, false);
    }

    void DropRay(BlockObject block)
    {
        if (effList.Remove(block, out var ray)) ray.OnDespawn();
    }

    public override void OnDespawn()
    {
        Audio.Stop("rainbow_start");
        base.OnDespawn();
    }
}

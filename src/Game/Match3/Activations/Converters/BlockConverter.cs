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

    /// <summary>
    /// The colours that colour bombs are collecting right now. A bomb that chooses its own colour leaves these colours out.
    /// </summary>
    public static List<BlockKey> TargetingBlockKey = [];

    static BlockConverter() => GameLoop.OnReset(static () => TargetingBlockKey = []);

    /// <summary>Seconds from the start of a ray until it marks its piece, and seconds from the last mark to the crushes.</summary>
    public float effectDelay, despawnDelay;

    /// <summary>
    /// The crush id that the hits of this colour bomb share, also with the blasts of bombs that it makes. Rockets and helicopters
    /// that it makes get ids of their own.
    /// </summary>
    public int originCrushId;
    public bool isEnd, isWait;

    BlockKey findBlock, transformBlock;
    string parameter = "";
    int convertingCount;
    List<SlotObject> slotList = [];
    List<Block> blockList = [];
    Dictionary<Block, Effect_TrailTarget> effList = [];
    Sounding startSound;

    bool IsNormalConvert => transformBlock.IsEmpty;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        this.parameter = parameter;
        convertingCount = 0;
        originCrushId = CrushInfo.TakeId();
        isEnd = isWait = false;
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        BoardManager.Instance.inputHolders.Add(this);
        while (isWait) yield return Wait.NextFrame;
        startSound = Audio.Play("rainbow_start");
        SetFindAndTransformBlock(parameter);
        yield return Run(FindBlockLoopRoutine());
        if (despawnDelay > 0) yield return Wait.Seconds(despawnDelay);

        Audio.Play("rainbow_explode");
        BoardManager.Instance.CreateEffect(slot.index, "5x1-End");
        foreach (var cell in slotList) cell.SetState(SlotObject.SlotState.Normal);
        float delay = 0;
        foreach (var piece in InCrushOrder())
        {
            if (!piece.IsOnBoard) continue;
            Crush(piece, delay);
            if (!IsNormalConvert) delay += convertCrushDelay;
        }
        isEnd = true;
        BoardManager.Instance.inputHolders.Remove(this);
        TargetingBlockKey.Remove(findBlock);
        Haptics.Play(Haptic.Medium);
        // Code that waits for isEnd must see it before another bomb takes this object from the pool.
        yield return Wait.NextFrame;
        OnDespawn();
    }

    /// <summary>
    /// The marked pieces in the order in which they go off: bombs from the top, helicopters from the bottom, all others as they
    /// were marked.
    /// </summary>
    List<Block> InCrushOrder()
    {
        var alive = blockList.Where(piece => piece.IsOnBoard);
        return transformBlock.id switch
        {
            "S3" => [.. alive.OrderByDescending(p => Place(p).Y).ThenBy(p => Place(p).X)],
            "S2" => [.. alive.OrderBy(p => Place(p).Y).ThenByDescending(p => Place(p).X)],
            _ => [.. alive],
        };

        static Int2 Place(Block piece) => piece.obj!.slot!.index;
    }

    void Crush(Block piece, float delay)
    {
        var cell = piece.obj!.slot!;
        int id = IsNormalConvert ? originCrushId : -1;
        var info = new CrushInfo(null, slot.AnySpreadBlock(), delay, specialCrush: true, userCrush: !IsNormalConvert, id: id);
        if (transformBlock.id is "S2" or "S3")
        {
            info.block = new Block_5x1();
            info.parameter = originCrushId.ToString(CultureInfo.InvariantCulture);
            if (transformBlock.id == "S3") info.effectDelay = 0;
            else info.spreadBlock ??= cell.AnySpreadBlock();
            cell.Run(CrushAfterTransformToNormalRoutine(info, piece, effList.GetValueOrDefault(piece)));
            return;
        }
        effList.GetValueOrDefault(piece)?.OnDespawn();
        Hit(piece.obj, cell, info);
    }

    /// <summary>Unlocks a marked piece and hits its cell. A rope over the piece takes the hit, and the piece stays.</summary>
    static void Hit(BlockObject piece, SlotObject cell, CrushInfo info)
    {
        piece.SetState(Normal);
        piece.resourceObject?.Animator?.Play(cell.Blocks.Top == piece ? "swell" : "idle");
        cell.info.OnCrush(info);
    }

    static IEnumerator<Wait> CrushAfterTransformToNormalRoutine(CrushInfo info, Block piece, Effect_TrailTarget? ray)
    {
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        info.effectDelay = 0;
        if (!piece.IsOnBoard) yield break;
        ray?.OnDespawn();
        Hit(piece.obj!, piece.obj!.slot!, info);
    }

    public override void OnDespawn()
    {
        (slotList, blockList, effList) = ([], [], []);
        base.OnDespawn();
    }

    protected override void OnDisable() => startSound.Stop();
}

/*
 * Drives a bottle of four hit points through its stages and ends it in a spill of slime. Each
 * Crush lowers the level first, and the effect, sound and animation are then chosen from the level
 * reached. While points remain, a routine kept in crushRoutine plays the hit and then shows the
 * next idle picture. At zero the bottle starts one board routine per slime cell and then hands
 * over to the base Crush.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// A tall bottle that falls. It loses its ribbon and its lid, leaks, and bursts into slime, which raises the goal for slime.
/// </summary>
public sealed class Block_HoneyBottle : HitPointBlock
{
    const int Whole = 4;
    const string Slime = "V1";

    static readonly Int2[] upright = [(0, 0), (0, 1)];
    /// <summary>
    /// Offsets from the bottle's lower cell: three columns by four rows make 12 cells, the bottle's
    /// own two and the ring around them. GenerateAdvanceBlockIdInfo announces the same 12, so both
    /// follow these arrays.
    /// </summary>
    static readonly int[] columns = [1, 0, -1], rows = [2, 1, 0, -1];

    Routine? crushRoutine;

    public Block_HoneyBottle() => level = Whole;

    public override string BlockID => "O40";
    public override Block Clone() => new Block_HoneyBottle { level = level };
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => upright;
    public override (BlockKey Key, int Count) GenerateAdvanceBlockIdInfo() => (new(Slime), columns.Length * rows.Length);
    protected override string TouchSound => "ob_honey_bottle_touch";

    /// <summary>
    /// Idle names count from the current level, hit names from the level already lowered. The first
    /// hit takes level 4 to 3 and plays LV01_Hit, after which the idle is LV02_Idle.
    /// </summary>
    string GetIdleAnimationName => $"LV0{Whole + 1 - level}_Idle";
    string GetHitAnimationName => $"LV0{Whole - level}_Hit";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        crushRoutine?.Stop();
        if (level >= 1) visual.SpriteAssistant?.SetSkeletonAnimation(GetIdleAnimationName);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        CreateCrushEffect();
        Audio.Play($"ob_honey_bottle_{Whole - level}");
        Vibrate(info);
        if (level >= 1)
        {
            // A quick second hit replaces the animation still running, whose late ShowShape would
            // otherwise cut the new one short.
            crushRoutine?.Stop();
            crushRoutine = obj!.Run(PlayCrushAnimation());
            yield break;
        }
        obj!.SetState(Transform);
        var cell = obj.slot!.index;
        PlayEffect("Spawn");
        yield return Wait.Seconds(0.12f);
        // These routines run on the board, since the bottle is gone before the slime settles.
        foreach (int x in columns)
            foreach (int y in rows) BoardManager.Instance.Run(CreateBlockDelay(cell + (x, y), Slime));
        yield return Wait.Seconds(0.1f);
        obj.Run(base.Crush(info));
    }

    IEnumerator<Wait> PlayCrushAnimation()
    {
        if (obj?.resourceObject?.Skeleton?.Play(0, GetHitAnimationName) is { } hit) yield return Wait.Seconds(hit.Animation.Seconds);
        ShowShape();
    }

    void CreateCrushEffect()
    {
        // The level is already lowered here, so case 3 is the first hit on a whole bottle. Only
        // the level reached gets its effect; levels skipped by a stronger hit show none.
        switch (level)
        {
            case 3:
                CreateEffectAt("Crush-3-Ribbon", "Ribbon");
                break;
            case 2:
                CreateEffectAt("Crush-3-Top", "Top");
                CreateEffectAt("Crush-2", "Flow");
                break;
            case 1:
                CreateEffectAt("Crush-1", "Flow");
                break;
            default:
                PlayEffect("Crush-0");
                break;
        }
    }

    void CreateEffectAt(string effect, string part)
    {
        if (obj is { slot: { } cell, resourceObject.Entity: { } parts } && PlayEffect(effect, cell) is { } made && parts[part] is { } place)
            made.Object.WorldPosition = place.WorldPosition;
    }

    /// <summary>Places one slime, which takes no hit until it has settled.</summary>
    static IEnumerator<Wait> CreateBlockDelay(Int2 pos, string blockID)
    {
        if (BoardManager.Instance.CreateBlock(pos, new BlockKey(blockID)) is not { info: { } slime } placed) yield break;
        AddToGoal(slime);
        placed.SetState(Transform);
        yield return Wait.Seconds(0.5f);
        // The slime may have left the board during the half second, so its state is only reset if
        // it is still there.
        if (slime.IsOnBoard) placed.SetState(Normal);
    }
}

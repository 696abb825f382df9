using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A treat that no hit breaks. It moves like a piece, and is collected when it comes to rest at the board's lower end.</summary>
public sealed class Block_BringDown : Blocker
{
    public override string BlockID => "O3";
    public override Block Clone() => new Block_BringDown();
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsUnCrushable => true;
    public override bool TakesHits => Below?.info?.TakesHits == true;
    public override bool IsCollectAnimationPlayable => true;
    public override bool IsMapToolAutoTrackable => false;
    public override Template? GetCollectEffect(ResourceObject? resource) => resource?.Entity?.GetEffect("Collect");

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;

    /// <summary>Passes the hit on to the floor under the treat.</summary>
    public override IEnumerator<Wait> OnCrush(CrushInfo info)
    {
        info.nearCrush = false;
        if (Below is { info: { } floor } below) below.Run(floor.OnCrush(info));
        yield break;
    }

    BlockObject? Below => obj?.slot?.Blocks[Layer - 1];

    /// <summary>Collects the treat if it has come to rest with no cell below it, not even a hole that blocks fall through.</summary>
    public override void OnStateChange(BlockObject.BlockState state)
    {
        if (state != BlockObject.BlockState.Normal || obj?.slot is not { } cell || cell.connectedSlots[Direction.Down] != null) return;
        Audio.Play("ob_mail_out");
        Haptics.Play(Haptic.Light);
        PlayEffect("Out");
        obj.Run(Crush(new(null, despawnDelay: 0.05f, nearCrush: false)));
    }

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_mail_out_touch");
    }

    /// <summary>Makes missiles aim at the blocks below the treat, to clear its way down. Covered cells don't count.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (!InGameManager.Instance.IsMissionBlock(this)) return;
        var cell = target.slot?.connectedSlots[Direction.Down];
        while (cell?.Blocks.Top is { info: { } top } inTheWay)
        {
            if (top.BlockID != BlockID && cell.IsSearchable()) inTheWay.targetWeight += 1;
            cell = cell.connectedSlots[Direction.Down];
        }
    }
}

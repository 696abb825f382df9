/*
 * Gives the special pieces their shared rules and, after base.OnEnable, starts a routine that
 * moves a new piece from its "create" animation to "idle".
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What the four special pieces share: one hit sets them off.</summary>
public abstract class SpecialBlock : Block
{
    public override Layer Layer => Layer.Block;
    public override bool IsCommonBlock => true;
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsCrushOnUserInput => true;
    public override bool IsMapToolAutoTrackable => false;

    /// <summary>The part whose shadow breathes.</summary>
    protected virtual string ShadowPart => "Shadow";

    public override void OnEnable()
    {
        base.OnEnable();
        obj!.Run(SetIdleStateRoutine());
    }

    IEnumerator<Wait> SetIdleStateRoutine()
    {
        var visual = obj!.resourceObject!;
        yield return Wait.Seconds(0.3f);
        // Switches only if "create" is still the current state after 0.3 seconds, so a "Merge"
        // begun meanwhile isn't cut off. A piece without an "idle" animation stays as it is.
        if (visual.Animator is { } animator && animator.StateName() == "create" && obj.animationHash.Contains("idle")) animator.Play("idle");
    }

    public override void MixAnimation(SwapInfo? swapInfo) => obj?.resourceObject?.Animator?.Play("Merge");

    protected static string? SpreadKey(in CrushInfo info) => info.spreadBlock?.BlockID;
}

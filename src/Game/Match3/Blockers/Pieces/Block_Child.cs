/*
 * Forwards the hits, taps and rule questions that reach a further cell to the block held by its
 * parent object. Each forwarded answer goes through Owner, which is looked up anew at each call,
 * so a change in the parent shows at once. SetParent, or the copy made by Clone, has to supply the
 * parent first; without one, the fallback after each ?? applies and hits do nothing.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Stands in each further cell of a block that covers several cells. Hits and taps go on to that block, its parent.</summary>
public sealed class Block_Child : Block
{
    public BlockObject? parent { get; set; }

    Block? Owner => parent.OrNone()?.info;

    public void SetParent(BlockObject? parent) => this.parent = parent;

    public override string BlockID => "C1";
    public override Layer Layer => Owner?.Layer ?? Layer.Block;
    public override Block Clone() => new Block_Child { parent = parent };
    /// <summary>
    /// Zero, so the further cells add nothing to what the parent itself counts.
    /// </summary>
    public override int GetMissionWeight() => 0;
    public override bool IsAttactedAtSlot => Owner?.IsAttactedAtSlot ?? true;
    public override bool IsSearchable => Owner?.IsSearchable ?? true;
    public override bool IsDropable => false;
    public override bool IsSwapable => Owner?.IsSwapable ?? false;
    public override bool TakesHits => Owner?.TakesHits ?? false;
    public override bool IsCrushOnUserInput => Owner?.IsCrushOnUserInput ?? false;
    public override bool IsHideFromMapTool => true;
    public override bool IsEqualBlock(Block? other) => Owner?.IsEqualBlock(other) ?? false;
    public override bool IsEqualBlock(BlockKey other) => Owner?.IsEqualBlock(other) ?? false;

    public override void OnInteract() => Owner?.OnInteract();
    public override void OnParentCrush(CrushInfo info) => Owner?.OnParentCrush(info);
    public override void OnParentMerge(CrushInfo info) => Owner?.OnParentMerge(info);
    public override void AddTargetWeight(BlockObject target) => Owner?.AddTargetWeight(target);

    public override void OnNearCrush(CrushInfo info)
    {
        info.nearCrush = false;
        Owner?.OnNearCrush(info);
    }

    public override IEnumerator<Wait> OnCrush(CrushInfo info)
    {
        // The routine runs on the parent's object, and this one ends at once without waiting for
        // it.
        if (Owner is { } owner) parent!.Run(owner.OnCrush(info));
        yield break;
    }
}

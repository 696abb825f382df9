using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>A rope that ties a piece to its cell. Hits on the cell and matches with the piece hit the rope instead.</summary>
public sealed class Block_Rope : HitPointBlock
{
    public override string BlockID => "O17";
    public override Layer Layer => Layer.Equip;
    public override Block Clone() => new Block_Rope { level = level };
    public override bool IsSwapable => false;
    public override bool IsDropable => false;
    public override bool IsConvertable => false;
    public override bool IsMergeAnimationPlayable => false;
    protected override string TouchSound => "ob_rope_touch";
    protected override bool IconByLevel => true;

    /// <summary>The icon of a goal. It has a picture of its own, since a rope without a piece inside is hard to recognise.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.commonIcon;

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;
    public override void OnMerge(CrushInfo info) => obj?.Run(OnCrush(info));

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        info.nearCrush = false;
        PlayEffect("Crush");
        if (level < 1)
        {
            Leave(info);
            yield break;
        }
        // The match has locked the rope. Without this, a rope that isn't broken yet could take no further hit.
        obj!.SetState(Normal);
        ShowShape();
        PlayState("Crush");
    }
}

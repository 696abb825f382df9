using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Grass: every piece crushed on it takes a hit point.</summary>
public sealed class Floor_Grass : WornFloor
{
    public override string BlockID => "F1";
    public override Block Clone() => new Floor_Grass { level = level };

    /// <summary>The brick wall, which grows new grass. A goal for grass isn't complete before the goal for walls.</summary>
    public override string RelatedCollectBlockID => "O36";
    protected override string Sound => "ob_grass";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        base.SetShape(visual, pos);
        visual.SpriteAssistant?.SetSortingOrder(level, 0);
        visual.SpriteAssistant?.SetSortingOrder(level - 1, 1);
    }

    public void ResetLevel()
    {
        level = 2;
        if (obj is { slot: { } cell, resourceObject: { } visual }) SetShape(visual, cell.index);
    }

    /// <summary>Lets the device vibrate for a hit on bare grass. If a piece lies on the grass, the piece's own crush vibrates.</summary>
    protected override void Vibrate(in CrushInfo info)
    {
        if (!info.specialCrush && obj?.slot?.Blocks[Layer.Block] == null) Haptics.Play(Haptic.Light);
    }
}

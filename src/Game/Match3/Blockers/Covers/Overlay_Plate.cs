namespace Module_3Match;

/// <summary>A pane of glass over a cell. Special pieces and boosters break it, but matches don't.</summary>
public sealed class Overlay_Plate : Cover
{
    public override string BlockID => "V3";
    public override Block Clone() => new Overlay_Plate();
    protected override string TouchSound => "ob_plate_touch";
    protected override string CrushSound => "ob_plate_crush";

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;
}

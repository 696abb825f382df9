namespace Module_3Match;

/// <summary>Honey over a cell: a match beside it wipes it off.</summary>
public sealed class Overlay_Slime : Cover
{
    public override string BlockID => "V1";
    public override Block Clone() => new Overlay_Slime();

    /// <summary>The honey bottle brings more of it.</summary>
    public override string RelatedCollectBlockID => "O40";
    protected override string TouchSound => "ob_jam_touch";
    protected override string CrushSound => "ob_honey_jam";
}

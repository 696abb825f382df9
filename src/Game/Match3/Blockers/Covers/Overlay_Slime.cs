using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Slime over a cell, which looks like honey. A match beside it wipes it off.</summary>
public sealed class Overlay_Slime : Cover
{
    /// <summary>Whether the edges of the slime have been drawn. Nothing in the game reads this yet.</summary>
    public bool isShaped;

    public override string BlockID => "V1";
    public override Block Clone() => new Overlay_Slime();

    /// <summary>The honey bottle, which brings more slime. A goal for slime isn't complete before the goal for bottles.</summary>
    public override string RelatedCollectBlockID => "O40";
    protected override string TouchSound => "ob_jam_touch";
    protected override string CrushSound => "ob_honey_jam";

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        isShaped = false;
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        base.SetShape(visual, pos);
        isShaped = true;
    }
}

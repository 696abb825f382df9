using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Marble: special pieces and boosters wear it down, matches don't.</summary>
public sealed class Floor_Marble : WornFloor
{
    public override string BlockID => "F3";
    public override Block Clone() => new Floor_Marble { level = level };
    protected override string Sound => "ob_marble";

    public override IEnumerator<Wait> OnCrush(CrushInfo info)
    {
        if (info.specialCrush) obj?.Run(Crush(info));
        yield break;
    }
}

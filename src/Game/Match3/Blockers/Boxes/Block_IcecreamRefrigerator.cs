using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A freezer with ten ice creams behind its door.</summary>
public sealed class Block_IcecreamRefrigerator() : CoveredBox(closedLevel: 11)
{
    public override string BlockID => "O41";
    public override Block Clone() => new Block_IcecreamRefrigerator { level = level };
    public override int GetMissionWeight() => 1;
    public override int GetMapToolAutoTrackingCount => 10;
    protected override string TouchSound => "ob_ice_cream_box_touch";

    /// <summary>
    /// Shows the door while it's closed, and the ice creams that are left. The last ice cream only disappears together with the
    /// freezer.
    /// </summary>
    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        parts.SetActive("Door", level > 10);
        for (int i = 1; i <= 9; i++) parts.SetActive(ParameterNumber.Text(i), level > i);
    }

    protected override void OpenCap()
    {
        Audio.Play("ob_ice_cream_box_1");
        PlayEffect("Crush-Door");
        PlayState("Crush");
    }

    protected override void TakeItem()
    {
        Audio.Play("ob_ice_cream_box_2");
        PlayState("Crush");
        PlayEffectAt("Crush-Icecream", ParameterNumber.Text(level));
        ShowShape();
    }

    protected override void ShowEmptied()
    {
        Audio.Play("ob_ice_cream_box_3");
        PlayEffect("Crush-All");
    }
}

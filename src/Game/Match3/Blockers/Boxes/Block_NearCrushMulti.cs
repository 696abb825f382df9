/*
 * Supplies the pictures, sounds and effects of a tin whose hits are handled by CoveredBox.Crush:
 * level 5 is closed, and from 4 down the level equals the cookies left.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A tin with four cookies under its lid.</summary>
public sealed class Block_NearCrushMulti() : CoveredBox(closedLevel: 5)
{
    public override string BlockID => "O5";
    public override Block Clone() => new Block_NearCrushMulti { level = level };
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override int GetMapToolAutoTrackingCount => 4;
    protected override string TouchSound => "ob_cookie_box_touch";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        // Each part shows only above its own threshold. At level 3 both covers and UL are gone,
        // while UR, DL and DR remain.
        parts.SetActive("Cover1", level > 4);
        parts.SetActive("Cover2", level > 4);
        parts.SetActive("UL", level > 3);
        parts.SetActive("UR", level > 2);
        parts.SetActive("DL", level > 1);
        parts.SetActive("DR", level > 0);
    }

    protected override void OpenCap()
    {
        Audio.Play("ob_cookie_box_1");
        PlayEffect("Crush-Cover");
        PlayState("Crush");
    }

    protected override void TakeItem()
    {
        Audio.Play("ob_cookie_box_2");
        PlayState("Crush");
        // The level has already dropped, so it names the cookie just taken: 4 to 3 hides UL and
        // plays Crush-G. The last cookie goes through ShowEmptied with 0, which gives Crush-B.
        PlayEffect(CrumbsOf(level));
        ShowShape();
    }

    protected override void ShowEmptied()
    {
        Audio.Play("ob_cookie_box_3");
        PlayEffect("Crush-Box");
        PlayEffect(CrumbsOf(0));
    }

    /// <summary>The effect of a cookie that is taken out: crumbs in the colour of the cookie.</summary>
    static string CrumbsOf(int cookie) => cookie switch { 3 => "Crush-G", 2 => "Crush-P", 1 => "Crush-R", _ => "Crush-B" };
}

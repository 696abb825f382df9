/*
 * Gives out tools as direct hits lower the level, which equals the number of tools left. Crush
 * shows the loss, throws one tool, leaves the board at zero and then reports every tool taken to
 * the goal.
 */
using Velmorra.Engine;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A steel box with four tools. Direct hits take them out, matches beside it don't.</summary>
public sealed class Block_ToolBox : ItemBox
{
    public Block_ToolBox() => level = 4;

    public override string BlockID => "O11";
    public override Block Clone() => new Block_ToolBox { level = level };
    public override int GetMapToolAutoTrackingCount => 4;
    protected override string TouchSound => "ob_tool_box_touch";
    /// <summary>
    /// An empty parameter keeps the level the box already has, which is 4 for a new one.
    /// </summary>
    protected override int ReadLevel(string parameter) => parameter == "" ? level : base.ReadLevel(parameter);

    public override void OnNearCrush(CrushInfo info) => Withstand();
    public override bool IsHitBeside(Block_Normal? piece) => false;

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        // Tools vanish from number 1 upwards: at level 3 the test is i > 1, so 2, 3 and 4 stay.
        for (int i = 1; i <= 4; i++) visual.Entity?.SetActive(ParameterNumber.Text(i), i > 4 - level);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        int before = level;
        ReduceHp(ref info);
        int taken = before - level;
        Vibrate(info);
        if (level > 0)
        {
            ShowShape();
            PlayState("Crush");
            Audio.Play("ob_tool_box_1");
        }
        else
        {
            Audio.Play("ob_tool_box_2");
            PlayEffect("Effect_Last");
        }
        // Throws the tool hidden last, such as 1 at level 3. It comes before Leave because
        // ThrowTool needs the box's slot.
        ThrowTool(4 - level);
        if (level < 1) Leave(info);
        CollectItems(taken);
        yield break;
    }

    /// <summary>Lets a tool fly off in one of three random ways.</summary>
    void ThrowTool(int tool)
    {
        if (obj?.slot is { } cell) PlayEffect($"Effect_{tool}", cell)?.PlayAnimation($"FX_Wrench_{CosmeticRandom.Range(1, 4)}");
    }
}

using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A little jelly bear that the big one leaves on the board.</summary>
public sealed class Block_GummyBear_Small : HitPointBlock
{
    public override string BlockID => "O44";
    public override string Parameter => "";
    public override Block Clone() => new Block_GummyBear_Small { level = level };
    public override int GetMissionWeight() => 1;
    public override bool IsMapToolAutoTrackable => false;
    protected override string TouchSound => "ob_gummy_bear_touch";
    protected override int ReadLevel(string parameter) => 1;
    public override void SetShape(ResourceObject visual, Int2 pos) { }

    public override void OnEnable()
    {
        base.OnEnable();
        PlayState("Crush");
    }

    /// <summary>Removes the bear. The hit goes on to the floor below, but not to the blocks beside the bear.</summary>
    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        PlayState("Crush");
        Audio.Play("ob_gummy_bear_crush_small");
        PlayEffect("Crush");
        Vibrate(info);
        Leave(new(null, nearCrush: false));
        yield break;
    }
}

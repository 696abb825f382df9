/*
 * Plays the flower's effect and sound when it is hit and leaves the wear itself to the inherited
 * Crush. Its level is 1 whatever the parameter says.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>The flower that a sunflower box leaves behind.</summary>
public sealed class Block_SunFlower : HitPointBlock
{
    public override string BlockID => "O37";
    public override string Parameter => "";
    public override Block Clone() => new Block_SunFlower { level = level };
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsMapToolAutoTrackable => false;
    protected override string TouchSound => "ob_sunflower_touch";
    protected override int ReadLevel(string parameter) => 1;
    public override void SetShape(ResourceObject visual, Int2 pos) { }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        PlayEffect("Crush");
        Audio.Play("ob_sunflower");
        Vibrate(info);
        // Started as a routine of its own on the block's object, so this one ends without waiting
        // for the inherited crush.
        obj!.Run(base.Crush(info));
        yield break;
    }
}

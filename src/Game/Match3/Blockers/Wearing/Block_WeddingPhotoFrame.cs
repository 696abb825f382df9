/*
 * Breaks a fixed frame stage by stage and removes it when its hit points are gone.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A picture frame over two by two cells.</summary>
public sealed class Block_WeddingPhotoFrame : HitPointBlock
{
    public Block_WeddingPhotoFrame() => level = 3;

    public override string BlockID => "O21";
    public override Block Clone() => new Block_WeddingPhotoFrame { level = level };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
    protected override string TouchSound => "ob_photo_frame_touch";

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        // The effect counts down while the sound counts up: after a hit from 3 to 2, the effect is
        // "2" and the sound ends in 1. The last hit gives "0" and 3.
        PlayEffect(ParameterNumber.Text(level));
        ShowShape();
        PlayState("Crush");
        Audio.Play($"ob_photo_frame_break_{3 - level}");
        if (level < 1) Leave(info);
        yield break;
    }
}

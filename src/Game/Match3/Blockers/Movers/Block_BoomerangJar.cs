/*
 * Wears down with each hit and, at zero, releases guided missiles before it leaves the board.
 * Crush takes the hit points first, then picks sound, effect and look from the level that remains:
 * a hit from 6 to 5 plays bottle_1 and Crush-5.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A large jar that falls with the pieces. When it breaks, the six helicopters in it fly off.</summary>
public sealed class Block_BoomerangJar : HitPointBlock
{
    const int Whole = 6;

    public Block_BoomerangJar() => level = Whole;

    public override string BlockID => "O25";
    public override Block Clone() => new Block_BoomerangJar { level = level };
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
    protected override string TouchSound => "ob_boomerang_jar_touch";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        // The part names count stages of damage, not hit points: levels 6 to 4 show Lv1-2, level 3
        // shows Lv3, and levels 2 and 1 show Lv4-5 with the broken sprite.
        visual.SpriteAssistant?.SetSprite(level < 3 ? "broken" : "whole", 0);
        if (visual.Entity is not { } parts) return;
        parts.SetActive("Lv1-2", level > 3);
        parts.SetActive("Lv3", level == 3);
        parts.SetActive("Lv4-5", level < 3);
        parts.SetActive("Lv1-2_Deco1", level == Whole);
        parts.SetActive("Lv1-2_Deco2", level > 4);
        parts.SetActive("Lv4-5_Deco1", level == 2);
        parts.SetActive("Lv4-5_Deco2", level == 1);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        Audio.Play($"ob_boomerang_bottle_{Whole - level}");
        PlayEffect($"Crush-{level}");
        Vibrate(info);
        if (level >= 1)
        {
            ShowShape();
            PlayState("Crush");
            yield break;
        }
        var cell = obj!.slot!.index;
        var parts = obj.resourceObject?.Entity;
        obj.Hide();
        // Missile i starts at the part named i, from 1 to 6. Without that part the missile is
        // still created, but keeps its own start position.
        for (int i = 1; i <= Whole; i++)
            if (BoardManager.Instance.CreateActivate(cell, Activates.Special_2x2) is GuidedMissile missile && parts?[ParameterNumber.Text(i)] is { } place)
                missile.SetStartPosition(place.WorldPosition);
        Leave(info);
    }
}

/*
 * Keeps one flag per potion in isCrushed, by the same index as parts and the four colours. Crush
 * picks a target colour, breaks the first whole potion that has it and collects that potion at
 * once. The tray leaves when no flag is false; that test does not look at level, and the remaining
 * count comes from the flags too.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A tray of four potions. Each breaks when a piece of its colour is crushed beside the tray, and counts for the goal.</summary>
public sealed class Block_ColorPotion() : FourColorBlock(BlockColor.R, BlockColor.G, BlockColor.B, BlockColor.Y)
{
    /// <summary>The power of a hit that empties the whole tray.</summary>
    const int PowerForAll = 99;

    static readonly string[] parts = ["UL", "UR", "DL", "DR"];

    readonly bool[] isCrushed = new bool[PartCount];

    public override string BlockID => "O8";
    /// <summary>
    /// Copies the colours but not the flags, so the copy starts with four whole potions.
    /// </summary>
    public override Block Clone() => WithMyColors(new Block_ColorPotion { level = PartCount });
    public override int GetMissionWeight() => 1;

    /// <summary>False: its potions were collected one by one, so the tray itself doesn't count.</summary>
    public override bool CanCollect => false;
    public override int GetMapToolAutoTrackingCount => isCrushed.Count(broken => !broken);
    public override int CountFor(string collectKey) => collectKey == CollectKey ? GetMapToolAutoTrackingCount : 0;
    public override bool HasPart(BlockColor color) => HasOpen(isCrushed, color);
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite("mission");

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        // Empty text keeps the present colours; a fifth letter throws, as there are just four to
        // set.
        ReadColors(parameter);
        level = PartCount;
        base.Initialize(obj, parameter);
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        for (int i = 0; i < PartCount; i++)
            visual.Entity?[parts[i]]?.Get<Velmorra.Engine.Animation.Animator>()?.Keep(isCrushed[i] ? "None" : Letters[(int)GetColor(i)]);
    }

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_cup_box_touch");
        Clink();
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (info.block is Block_5x1) yield break;
        // Without a colour, as from a rocket, a randomly drawn whole potion sets the target.
        var target = ColorOf(info.block) ?? GetColor(DrawOpen(isCrushed));
        bool takesAll = info is { block: null, power: PowerForAll }, isHit = false;
        // Stops after one potion unless the hit takes all: with colours R, R, G, B, the first red
        // piece breaks index 0 and the next breaks index 1.
        for (int i = 0; i < PartCount && (takesAll || !isHit); i++)
        {
            if (isCrushed[i] || !takesAll && GetColor(i) != target) continue;
            Break(i);
            isHit = true;
        }
        // A piece whose colour has no whole potion left ends here, without damage, sound or
        // effect.
        if (!isHit) yield break;

        OnDamaged(info, 1);
        Vibrate(info);
        Audio.Play("ob_cup_break");
        PlayState("Crush");
        Clink();
        ShowShape();
        if (isCrushed.Contains(false)) yield break;
        Audio.Play("ob_cup_break_end");
        PlayEffect("Crush");
        Leave(info);
    }

    void Break(int i)
    {
        isCrushed[i] = true;
        PlayPartEffect($"{Letters[(int)GetColor(i)]}-Crush", i);
        InGameManager.Instance.Collect(CollectKey, new CollectInfo(obj!));
    }

    /// <summary>Lets the potions knock against each other.</summary>
    void Clink()
    {
        foreach (var cup in obj?.resourceObject?.SpriteAssistant?.GetSkeletonAnimations() ?? [])
            cup.Play(0, CosmeticRandom.Range(0, 2) == 0 ? "A" : "B");
    }
}

using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A piñata in armour, which falls. Only a direct hit breaks the armour; after that, matches beside it harm it too.</summary>
public sealed class Block_ArmorPinata : LargeBlock
{
    public const int Armoured = 4;

    public Block_ArmorPinata() => level = Armoured;

    public override string BlockID => "O22";
    public override Block Clone() => new Block_ArmorPinata { level = level };
    public override bool IsDropable => true;
    protected override string TouchSound => "ob_armor_pinata_touch";
    protected override bool IconByLevel => true;

    /// <summary>
    /// Takes the hit of a block crushed beside the piñata. If a hit beside its lower left cell bursts the piñata, its own
    /// neighbours are hit too.
    /// </summary>
    public override void OnNearCrush(CrushInfo info)
    {
        if (level < Armoured) obj?.Run(OnCrush(info));
        else Withstand();
    }

    public override bool IsHitBeside(Block_Normal? piece) => level < Armoured;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        PlayEffect(ParameterNumber.Text(level));
        PlayState("Crush");
        ShowShape();
        Vibrate(info);
        Audio.Play($"ob_armor_pinata_{Armoured - level}");
        if (level < 1) Leave(info);
        yield break;
    }
}

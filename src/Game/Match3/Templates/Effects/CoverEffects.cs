using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The effects of slime, glass and ropes that are hit.</summary>
static class CoverEffects
{
    public static readonly Template Slime = EffectTemplates.Chips("Drop_Honey"), Plate = EffectTemplates.Chips("Chip_Glass");

    /// <summary>Strands fly off a rope that is hit.</summary>
    public static readonly Template Rope = new("RopeBurst", () =>
        EffectTemplates.Show(new Effect { delayTime = 0.9f, createSoundId = "ob_rope" }, BoardRecipes.Chips("Chip_Rope") with { Burst = 12 }));
}

using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>The effects of things that move or send something out: treats, the frogs' pond, the large jelly bear.</summary>
static class MoverEffects
{
    const int WithIcon = 899;

    /// <summary>Glitter that follows the icon of a collected treat to the goal.</summary>
    public static readonly Template Glitter = new("MoverGlitter", () => new SceneObject
    {
        Components = { new Effect { isLoop = true } },
        Children = { new Particles(BoardRecipes.Attached(Recipes.Glitter) with { PlaysAtOnce = true, Order = WithIcon }) },
    });

    public static readonly Template Arrival = new("MoverArrival", () =>
        EffectTemplates.Show(new Effect { delayTime = 0.8f }, Recipes.GlowRing, Recipes.Sparkle));

    public static readonly Template Leap = EffectTemplates.Wide("PondLeap", "ob_chocolate_pond",
        BoardRecipes.Chips("Chip_Chocolate") with { Burst = 12, Area = new(20), Children = [] });

    public static readonly Template Jelly = EffectTemplates.Wide("BearBurst", "",
        BoardRecipes.Chips("Chip_Jelly") with { Burst = 26, Area = new(50) }, Recipes.GlowRing);
}

using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The effects of blocks with coloured parts: when one part goes, and when the whole block goes.</summary>
static class PartedEffects
{
    /// <summary>How high a firework rocket flies, and after how many seconds it bursts there.</summary>
    public const float Height = 190, FlightTime = 0.55f;

    /// <summary>The flight of a firework rocket: smoke where it stood, and stars of its colour where it bursts.</summary>
    public static Template Rocket(string colour) => new($"{colour}-Rocket", () =>
    {
        var show = EffectTemplates.Show(new Effect { delayTime = 1.6f, createSoundId = "ob_firework_box_1" },
            Recipes.Puff with { Burst = 5 }, Late(Recipes.Crush(colour)), Late(BoardRecipes.Hit));
        foreach (var burst in show.Children.Skip(1)) burst.Position = new(0, Height, 0);
        return show;
    });

    static ParticleRecipe Late(ParticleRecipe recipe) => recipe with { Delay = FlightTime, Children = Array.ConvertAll(recipe.Children, Late) };

    /// <summary>The end of the firework box: stars of all colours over the whole board.</summary>
    public static readonly Template GreatFirework = new("GreatFirework", () =>
    {
        var show = EffectTemplates.Show(new Effect { delayTime = 2.2f, createSoundId = "ob_firework_box_2" },
            [BoardRecipes.GreatFlash, .. from colour in "RGYB" select Everywhere(Recipes.Crush($"{colour}"))]);
        foreach (var burst in show.Children) burst.Position = new(Global.SlotOffset / 2f, Global.SlotOffset / 2f, 0);
        return show;
    });

    static ParticleRecipe Everywhere(ParticleRecipe recipe) =>
        recipe with { Burst = recipe.Burst * 2, Area = new(240), Children = Array.ConvertAll(recipe.Children, Everywhere) };

    public static Template Button(string colour) => new($"{colour}-Button", () =>
        EffectTemplates.Show(new Effect { delayTime = 0.8f, createSoundId = "ob_bomb_switch_1" }, Recipes.Crush(colour) with { Burst = 5 }));

    static readonly Clip swell = new("Swell", 0.57f)
    {
        Scale("", (0, 1), (0.1f, 1.3f), (0.2f, 1.15f), (0.3f, 1.55f), (0.4f, 1.35f), (0.56f, 2.1f), (0.57f, 0)),
        Rotate("", (0, 0), (0.1f, -8), (0.2f, 8), (0.3f, -8), (0.4f, 8), (0.56f, 0)),
    };

    /// <summary>The end of the bomb with four buttons: its charge swells until it goes off.</summary>
    public static readonly Template Armed = new("Armed", () =>
    {
        var show = EffectTemplates.Show(new Effect { delayTime = 0.8f }, Recipes.Sparkle with { Burst = 12, Rate = 50 });
        show.Children.Add(new SpriteRenderer("BombSwitch_Charge") { SortingOrder = 500, Components = { new Animator([swell]) } });
        foreach (var part in show.Children) part.Position = new(Global.SlotOffset / 2f, Global.SlotOffset / 2f, 0);
        return show;
    });

    public static readonly Template Badge = new("Badge", () =>
        EffectTemplates.Show(new Effect { delayTime = 0.9f, createSoundId = "ob_badge_collection" }, BoardRecipes.Chips("Chip_Cloth"), Recipes.Sparkle));
}

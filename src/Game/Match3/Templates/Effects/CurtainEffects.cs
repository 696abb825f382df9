using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>The effects of a curtain: when it gets a piece that it waits for, and when it opens.</summary>
static class CurtainEffects
{
    const int LongestRod = 10;

    static readonly ParticleRecipe gold = BoardRecipes.Chips("Chip_Gold");

    public static readonly Dictionary<string, Template> All = new()
    {
        ["reduce_hp"] = new("CurtainHit", () => EffectTemplates.AtPart(BoardRecipes.Hit, Recipes.Sparkle)),
        ["crush_1"] = new("CurtainReady", () =>
            EffectTemplates.AtPart(Recipes.GlowRing, Recipes.Sparkle with { Burst = 14, Rate = 40, Duration = 0.6f, Area = new(50) })),
        ["crush_bar"] = new("CurtainRod", Rod),
        ["crush_tag_small"] = Tag("small", 1), ["crush_tag_medium"] = Tag("medium", 1.25f), ["crush_tag_large"] = Tag("large", 1.5f),
    };

    /// <summary>The tag bursts. "fragments_2" get the colour of the curtain when the effect is shown.</summary>
    static Template Tag(string size, float scale) => new($"CurtainTag-{size}", () =>
    {
        var bits = Bits(gold with { Burst = 14 }, gold with { Name = "fragments_2", Sprites = ["R_Shard"], Burst = 16, Speed = (200, 520) }, Recipes.GlowRing);
        bits.Name = "Particle";
        return new() { Components = { new Effect { delayTime = 1.1f } }, Children = { bits }, Scale = new(scale) };
    });

    /// <summary>The rod bursts into splinters, a group for each column. The curtain hides those beyond its width.</summary>
    static SceneObject Rod()
    {
        var rod = new SceneObject { Components = { new Effect { delayTime = 1.1f } } };
        for (int column = 1; column <= LongestRod; column++)
        {
            var group = Bits(gold with { Burst = 5, Area = new(28, 4) },
                BoardRecipes.Chips("Chip_Cloth") with { Burst = 4, Area = new(28, 10), Children = [] });
            group.Name = $"Group{column}";
            group.X = (column - 1) * Global.SlotOffset;
            rod.Children.Add(group);
        }
        return rod;
    }

    /// <summary>Particles that move along with their object, since they start before the object is put in its place.</summary>
    static SceneObject Bits(params ParticleRecipe[] recipes) => EffectTemplates.Group(Array.ConvertAll(recipes, BoardRecipes.Attached));
}

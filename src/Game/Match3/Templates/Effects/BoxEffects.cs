using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>The effects of boxes: parts that break off, and things that are taken out.</summary>
static class BoxEffects
{
    const int AbovePieces = 45;

    static readonly Curve comesCloser = new((0, 1), (0.3f, 1.18f), (1, 0.9f));
    static readonly Curve goesLate = new((0, 1), (0.75f, 1), (1, 0));
    static readonly Color[] ices = [Color.Hex(0xff9dbd), Color.Hex(0xa9edc8), Color.Hex(0xfff0c4), Color.Hex(0xa56a48)];

    public static Dictionary<string, Template> Refrigerator => new()
    {
        ["Crush-Door"] = EffectTemplates.Wide("Refrigerator-Door", Hurled("IcecreamRefrigerator_Door", 60), Mist),
        ["Crush-Icecream"] = new("Refrigerator-Icecream", TakenIce),
        ["Crush-All"] = EffectTemplates.Wide("Refrigerator-All", Hurled("IcecreamRefrigerator_Body", 110), Many(Cream(ices)), Mist),
    };

    /// <summary>An ice cream that is taken out of the freezer, with cream and sparkles around it.</summary>
    static SceneObject TakenIce()
    {
        var ice = new SpriteRenderer { Name = "Ice", SortingOrder = AbovePieces };
        var effect = EffectTemplates.AtPart(Cream(ices), Recipes.Sparkle);
        effect.Components.Add(new SpriteAssistant { sr = [ice] });
        effect.Components.Add(new Animator(BoxClips.TakenOut));
        effect.Children.Add(ice);
        return effect;
    }

    /// <summary>The effects of the cookie tin. Each cookie leaves crumbs, and icing in its own colour.</summary>
    public static Dictionary<string, Template> CookieTin => new()
    {
        ["Crush-Cover"] = EffectTemplates.Wide("CookieTin-Cover", Hurled("NearCrushMulti_Cover1", 65), Hurled("NearCrushMulti_Cover2", 115), Recipes.Sparkle),
        ["Crush-Box"] = EffectTemplates.Wide("CookieTin-Box", Hurled("NearCrushMulti_Body", 70), Many(BoardRecipes.Chips("Chip_Crumb"))),
        ["Crush-G"] = Crumbs("G", 6, 58, Color.Hex(0xbfe08a)),
        ["Crush-P"] = Crumbs("P", 58, 58, Color.Hex(0xdca6ec)),
        ["Crush-R"] = Crumbs("R", 6, 6, Color.Hex(0xe0344e)),
        ["Crush-B"] = Crumbs("B", 58, 6, Color.Hex(0x86c6ee)),
    };

    public static Dictionary<string, Template> House => new()
    {
        ["Crush-Door"] = EffectTemplates.Wide("House-Door",
            Hurled("SunFlowerBox_Door1", 115), Hurled("SunFlowerBox_Door2", 65), Many(BoardRecipes.Chips("Chip_Wood"))),
        ["Crush-Flower"] = new("House-Flower", () => EffectTemplates.AtPart(BoardRecipes.Chips("Chip_Petal"), Recipes.Sparkle)),
        ["Crush-All"] = EffectTemplates.Wide("House-All",
            Hurled("SunFlowerBox_Roof", 75), Many(BoardRecipes.Chips("Chip_Wood")), Many(BoardRecipes.Chips("Chip_Petal"))),
    };

    public static Dictionary<string, Template> BearBox => new()
    {
        ["Crush-Door"] = EffectTemplates.Wide("BearBox-Door", Hurled("TeddyBearBox_Door", 65), Many(BoardRecipes.Chips("Chip_Wood"))),
        ["Crush-Rope"] = EffectTemplates.Wide("BearBox-Rope", Hurled("TeddyBearBox_Rope", 110), Recipes.Sparkle),
        ["Crush-All"] = EffectTemplates.Wide("BearBox-All", Many(BoardRecipes.Chips("Chip_Wood")), Many(BoardRecipes.Chips("Chip_Cloth")), Recipes.GlowRing),
        ["Collect"] = new("BearBox-Collect", FreeBear),
    };

    /// <summary>The effects of the tool box: each tool that is taken out flies off, among chips of metal.</summary>
    public static Dictionary<string, Template> ToolBox => new()
    {
        ["Effect_1"] = Tool(1), ["Effect_2"] = Tool(2), ["Effect_3"] = Tool(3), ["Effect_4"] = Tool(4),
        ["Effect_Last"] = EffectTemplates.Wide("ToolBox-Last", Hurled("ToolBox_Front", 100), Many(BoardRecipes.Chips("Chip_Metal"))),
    };

    /// <summary>A part of the box, hurled up to one side in an arc and down off the board.</summary>
    static ParticleRecipe Hurled(string art, float direction) => new()
    {
        Name = art, Sprites = [art], Burst = 1, Life = 0.9f, Direction = direction, Spread = 6, Speed = (620, 680), Gravity = 2100,
        Spin = direction < 90 ? (-260, -200) : (200, 260), SizeOverLife = comesCloser, AlphaOverLife = goesLate, Order = 5,
    };

    /// <summary>More of the same particles, enough for a whole box of two by two cells.</summary>
    static ParticleRecipe Many(ParticleRecipe recipe) => recipe with { Burst = 20, Area = new(50) };

    static ParticleRecipe Cream(params Color[] colours) => BoardRecipes.Chips("Chip_Cream") with { Colors = colours };

    /// <summary>Cold air that rolls out of the freezer.</summary>
    static ParticleRecipe Mist => Recipes.Puff with { Burst = 16, Area = new(52), Gravity = 60, Life = (0.6f, 1), Colors = [Color.White, Color.Hex(0xdff4ff)] };

    static Template Crumbs(string name, float x, float y, Color icing) => new($"CookieTin-{name}", () =>
    {
        var crumbs = EffectTemplates.Show(new Effect { delayTime = 1 }, BoardRecipes.Chips("Chip_Crumb") with { Burst = 12 }, Cream(icing));
        foreach (var particles in crumbs.Children) particles.Position = new(x, y, 0);
        return crumbs;
    });

    static Template Tool(int number) => new($"ToolBox-{number}", () =>
    {
        var animator = new Animator(BoxClips.Tool);
        var effect = EffectTemplates.Show(new Effect { animator = animator, delayTime = 1 }, BoardRecipes.Chips("Chip_Metal"));
        effect.Components.Add(animator);
        var place = BlockTemplates.ToolPlace(number);
        foreach (var particles in effect.Children) particles.Position = new(place, 0);
        effect.Children.Add(new SceneObject("At")
        {
            Position = new(place, 0),
            Children = { new SpriteRenderer($"ToolBox_{number}") { Name = "Tool", SortingOrder = AbovePieces } },
        });
        return effect;
    });

    /// <summary>The bear on its way to the goal: from the middle of its box to the middle of the icon, ever smaller.</summary>
    static SceneObject FreeBear()
    {
        var bear = new SceneObject
        {
            Components = { new Effect { isLoop = true }, new Animator([homeward]) },
            Children =
            {
                new SceneObject("Bear")
                {
                    Children = { new SpriteRenderer("TeddyBearBox_Icon") { SortingOrder = 905 }, new Particles(Recipes.Glitter with { Order = 904 }) },
                },
            },
        };
        bear.SetLayer(Layers.Flights);
        return bear;
    }

    static readonly Clip homeward = new("Homeward", 0.9f)
    {
        ClipParts.MoveX("Bear", (0, 32)),
        ClipParts.MoveY("Bear", (0, 32), (0.9f, -22)),
        ClipParts.Scale("Bear", (0, 0.9f), (0.18f, 1.15f), (0.9f, 0.5f)),
    };
}

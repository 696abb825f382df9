/*
 * Holds the templates for bombs, bottles and bricks. Most go through Make, which plays one or more
 * recipes at an offset from the object's own position; Wide supplies chips spread for larger
 * blocks. The ribbon and the lid go through Flying instead, which animates a single sprite. The
 * fields middle, paper and drops must stay above the templates, because static fields are set in
 * textual order and the recipes are built at once.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The effects of bombs, bottles and bricks that are hit or go off.</summary>
static class BombEffects
{
    const int Above = 45;

    /// <summary>The middle of a block over two by two cells, seen from its own cell, the lower left one.</summary>
    static readonly Vector3 middle = new(Global.SlotOffset / 2f, Global.SlotOffset / 2f, 0);

    static readonly string[] paper = ["Fx_Confetti1", "Fx_Confetti2", "Fx_Confetti3", "Fx_Confetti4", "Fx_Confetti5"];
    /// <summary>
    /// The shared recipe for this sprite, so the templates below change it only through "with".
    /// </summary>
    static readonly ParticleRecipe drops = BoardRecipes.Chips("Drop_Honey");

    /// <summary>The explosion of a bomb that hits the whole board, without and with a sound of its own.</summary>
    public static readonly Template Blast = Make("Blast", "", middle, BlastRecipe.Make(5, 0)),
        LoudBlast = Make("LoudBlast", "bomb_explode_big", middle, BlastRecipe.Make(5, 0));

    /// <summary>
    /// Stays at the object's own position. The honey drops lose their children, so only the metal
    /// chips bring a puff.
    /// </summary>
    public static readonly Template Tank = Make("TankBurst", "ob_fuel_tank", default,
        BoardRecipes.Chips("Chip_Metal"), drops with { Burst = 5, Children = [] });
    public static readonly Template Fuel = Make("FuelFill", "ob_fuel_bomb_fill", middle, drops with { Burst = 6, Area = new(30), Children = [] });

    public static readonly Template Armour = Make("ArmourBurst", "", middle, Wide("Chip_Metal", 20));
    /// <summary>
    /// Replaces the sprites and some of the motion; the area, the speed and the puff still come
    /// from Chips.
    /// </summary>
    public static readonly Template Paper = Make("PaperBurst", "", middle, Wide("", 26) with { Sprites = paper, Gravity = 700, Drag = 2, Tumble = (0.8f, 2) });
    public static readonly Template Party = Make("PaperParty", "", middle,
        Wide("", 70) with { Sprites = paper, Speed = (250, 800), Gravity = 600, Drag = 2, Life = (0.7f, 1.1f), Tumble = (0.8f, 2) }, Recipes.GlowRing);

    public static readonly Template Bones = Make("BoneBurst", "ob_bone_box", middle, Wide("Chip_Wood", 12), Wide("Chip_Bone", 7));
    public static readonly Template Jam = Make("JamBurst", "ob_jam_jar", middle, Wide("Chip_Glass", 14), Wide("Drop_Honey", 22));
    public static readonly Template Brick = Make("BrickBurst", "", middle, Wide("Chip_Clay", 16), Wide("Chip_Grass", 8));
    public static readonly Template Wall = Make("WallBurst", "", middle, Wide("Chip_Clay", 30), Wide("Chip_Grass", 30));

    public static readonly Template Drops = Make("HoneyDrops", "", default, drops);
    /// <summary>
    /// Raised by half a cell but not moved sideways, unlike the blocks that are two cells wide.
    /// </summary>
    public static readonly Template Bottle = Make("BottleBurst", "", new(0, middle.Y, 0), Wide("Chip_Glass", 16), Wide("Drop_Honey", 16));
    public static readonly Template Splash = Make("HoneySplash", "", new(0, middle.Y, 0),
        Wide("Drop_Honey", 30) with { Speed = (300, 620), Children = [] }, Recipes.GlowRing);
    /// <summary>
    /// The delay equals the length of the thrown clip, so change both together.
    /// </summary>
    public static readonly Template Ribbon = new("BottleRibbon", () => Flying("HoneyBottle_Ribbon", new Effect { delayTime = 0.6f }));
    public static readonly Template Lid = new("BottleLid", () => Flying("HoneyBottle_Top", new Effect_HoneyBottle_Top { delayTime = 0.6f }));

    /// <summary>
    /// Doubles the area of 22 that Chips sets.
    /// </summary>
    static ParticleRecipe Wide(string chip, int count) => BoardRecipes.Chips(chip) with { Burst = count, Area = new(44) };

    /// <summary>
    /// The recipes are built once and shared by all objects of the template; only the effect and
    /// its particles are made per object.
    /// </summary>
    static Template Make(string name, string sound, Vector3 at, params ParticleRecipe[] recipes) => new(name, () =>
    {
        // The delay of 1.2 s outlasts the longest life set here, the 1.1 s of the party's paper.
        var burst = EffectTemplates.Show(new Effect { delayTime = 1.2f, createSoundId = sound }, recipes);
        foreach (var particles in burst.Children) particles.Position = at;
        return burst;
    });

    /// <summary>A part of the bottle that is thrown up, turns, and fades out as it falls.</summary>
    static SceneObject Flying(string art, Effect effect) => new()
    {
        Components = { effect, new Animator([thrown]) },
        Children = { new SpriteRenderer(art) { Name = "Thing", SortingOrder = Above } },
    };

    /// <summary>
    /// May stand below its users, because Flying reads it only when a template makes an object. The
    /// tracks find the sprite by the name "Thing".
    /// </summary>
    static readonly Clip thrown = new("Thrown", 0.6f)
    {
        MoveY("Thing", (0, 0), (0.24f, 74, Ease.OutQuad), (0.6f, -60, Ease.InQuad)),
        Rotate("Thing", (0, 0), (0.6f, 300, Ease.Linear)),
        Scale("Thing", (0, 1), (0.1f, 1.25f), (0.6f, 0.9f)),
        Fade("Thing", (0, 1), (0.42f, 1), (0.6f, 0)),
    };
}

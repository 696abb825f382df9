/*
 * Registers the looks of small blocks. Most go through Blocker with one "Crush" effect from
 * Breaks. The jewel box adds two clips of its own and a jewel that flies off, and the booster
 * block has three levels. Liquorice is built by hand around a LiquoriceStrip, a sprite that draws
 * notches over itself, so its length alone decides how many cells it seems to have.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Adds the looks of small blocks, most of which go with the first hit.</summary>
    static void AddNudged(ObjectContainer container)
    {
        container.blocks[typeof(Block_NearCrushMoveable)] = Blocker("Block_NearCrushMoveable", PieceClips.Moving, [("", "NearCrushMoveable")],
            Breaks("Chip_Crumb"));
        container.blocks[typeof(Block_Chick)] = Blocker("Block_Chick", PieceClips.Moving, [("1", "Chick_1")], Breaks("Chip_Feather", "ob_chick"));
        container.blocks[typeof(Block_ChocolateFrog)] = Blocker("Block_ChocolateFrog", PieceClips.Moving, [("", "ChocolateFrog")],
            Breaks("Chip_Chocolate", "ob_chocolate_frog"));
        container.blocks[typeof(Block_OnlyCrushMoveable)] = Blocker("Block_OnlyCrushMoveable", PieceClips.Moving, [("", "OnlyCrushMoveable")],
            Breaks("Chip_Marble"));
        // The 3 stands both in the pictures and in the effects. Change the two together, or a
        // level may lack one of them.
        container.blocks[typeof(Block_BoosterOnly)] = Blocker("Block_BoosterOnly", PieceClips.Fixed, Levels("BoosterOnly", 3),
            Chips("Chip_Gold", "{0}-Crush", 1, 3));
        // The clips tugAtLock and jingle join the moving ones as "Interact_1" and "Interact_2".
        // "Crush" throws chips, while "Collect" sends off the jewel.
        container.blocks[typeof(Block_JewelBox)] = Blocker("Block_JewelBox", [.. PieceClips.Moving, tugAtLock, jingle], Levels("JewelBox", 2),
            new() { ["Crush"] = EffectTemplates.Chips("Chip_Gold"), ["Collect"] = flyingJewel });
        container.blocks[typeof(Block_Liquorice)] = new("Block_Liquorice", Liquorice);
    }

    /// <summary>
    /// Makes a new dictionary on each call, so adding an effect to one block doesn't touch another.
    /// </summary>
    static Dictionary<string, Template> Breaks(string chip, string sound = "") => new() { ["Crush"] = EffectTemplates.Chips(chip, sound) };

    static readonly Clip tugAtLock = new("Interact_1", 0.36f)
    {
        ScaleY("Body", (0, 1), (0.08f, 1.1f), (0.16f, 0.94f), (0.24f, 1.05f), (0.36f, 1)), Then("idle"),
    };

    static readonly Clip jingle = new("Interact_2", 0.36f)
    {
        Rotate("Body", (0, 0), (0.06f, -7), (0.14f, 6), (0.22f, -4), (0.3f, 2), (0.36f, 0)), Then("idle"),
    };

    /// <summary>
    /// The jewel's glitter is drawn one above this, in front of the jewel.
    /// </summary>
    const int JewelOrder = 902;

    /// <summary>
    /// Scales the root of the effect, not the sprite: it swells from 0.3 to 1.25 in the first 0.25
    /// s, then shrinks to 0.9 by the end.
    /// </summary>
    static readonly Clip rise = new("Rise", 0.9f) { Scale("", (0, 0.3f), (0.25f, 1.25f, Ease.OutBack), (0.6f, 1.1f), (0.9f, 0.9f)) };

    /// <summary>The jewel that flies to the goal. It rises out of the chest before its flight begins.</summary>
    static readonly Template flyingJewel = new("JewelBox-Collect", () => new SceneObject
    {
        Components = { new Effect { isLoop = true }, new Animator([rise]) },
        Children =
        {
            new SpriteRenderer("JewelBox_Jewel") { SortingOrder = JewelOrder },
            new Particles(BoardRecipes.Attached(Recipes.Glitter) with { PlaysAtOnce = true, Order = JewelOrder + 1 }),
        },
    });


    /// <summary>The strip of liquorice: a single sprite, as long as the cells that are left.</summary>
    static SceneObject Liquorice()
    {
        // No length is set here. Sliced fill lets the strip be stretched later without distorting
        // its ends.
        var strip = new LiquoriceStrip { Name = "Picture", SortingOrder = BlockTemplate.BlockerOrder, Fill = SpriteFill.Sliced };
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = Sprites.Get("Liquorice_Icon") },
                new SpriteAssistant { sr = [strip], maskEnableWhenCreated = true },
                new ComponentDictionary { effects = Breaks("Chip_Liquorice", "ob_liquorice") },
                new Animator([sway]),
            },
            Children = { new SceneObject("Body") { Children = { strip } } },
        };
    }

    /// <summary>
    /// It has no step back to "idle", because it's the only clip that the strip's Animator has. It
    /// ends at 0 degrees, so the strip is left straight.
    /// </summary>
    static readonly Clip sway = new("Interact", 0.3f) { Rotate("Body", (0, 0), (0.08f, -2), (0.18f, 1.5f), (0.3f, 0)) };
}

/// <summary>The picture of a liquorice strip. Notches between its cells show how many hits it still takes.</summary>
sealed class LiquoriceStrip() : SpriteRenderer("Liquorice")
{
    /// <summary>
    /// Can be null when there is no such sprite; the strip is then drawn without notches.
    /// </summary>
    readonly Sprite? cut = Sprites.Get("Liquorice_Cut");

    protected override void Draw(Painter painter)
    {
        // The strip comes first, so that the notches lie over it.
        base.Draw(painter);
        if (cut == null) return;
        // Puts a notch at each border between cells, counted from the left end. The 8 units keep
        // one from landing on the right end: a strip of 3 cells gets notches at 1 and 2
        // SlotOffsets, since 3 is past the limit, and a strip of one cell gets none.
        for (float x = Global.SlotOffset; x < Area.X - 8; x += Global.SlotOffset)
            painter.Sprite(cut, new(x - cut.Size.X / 2, -cut.Size.Y / 2), cut.Size);
    }
}

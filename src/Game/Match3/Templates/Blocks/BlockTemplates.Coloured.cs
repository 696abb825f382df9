/*
 * Registers blocks that have a set of pictures for each colour, under keys that join the colour's
 * name with a level or a part. The queries over the colours build these keys, and CrushByColour or
 * Breaks supplies the effects. Each block has an icon or a first picture that stands for it in
 * lists, whatever colour it has in play.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Adds the looks of blocks in one colour, which pieces of other colours don't harm.</summary>
    static void AddColoured(ObjectContainer container)
    {
        // For a colour named "R", Coloured makes the keys "R2" and "R1" for the pictures
        // ColorBox_R2 and ColorBox_R1.
        container.blocks[typeof(Block_ColorBox)] = Coloured("ColorBox", PieceClips.Fixed);
        container.blocks[typeof(Block_ToyBlock)] = Coloured("ToyBlock", PieceClips.Moving);
        // Has one picture per colour and no levels, so the colour's name alone is the key. The
        // first colour's picture is also the icon.
        container.blocks[typeof(Block_DropableColorBox)] = Blocker("Block_DropableColorBox", PieceClips.Moving,
            [.. colours.Select(colour => (colour.Item1, $"DropableColorBox_{colour.Item1}"))],
            CrushByColour(colour => EffectTemplates.Chips($"{colour}_Shard", "ob_button")));
        // The bodies come before the handles in Sprites, because Build measures the first picture
        // to find the foot. Numbered puts "Picture" at index 0 and "Handle" at 1, with the flash
        // and the net after them; without it, the indices would depend on the order of the
        // children. The handle starts with the "R" picture, so there is something to draw before a
        // colour is set.
        container.blocks[typeof(Block_WaterBallon)] = new BlockTemplate
        {
            Name = "Block_WaterBallon",
            Icon = "WaterBallon_Icon",
            Sprites = [.. from part in new[] { "Body", "Handle" }
                          from colour in colours
                          select ($"{part}-{colour.Item1}", $"WaterBallon_{part}-{colour.Item1}")],
            Clips = balloonClips,
            Order = BlockTemplate.BlockerOrder,
            Parts = () =>
            [
                Part("Net", "WaterBallon_Net", BlockTemplate.BlockerOrder + 2),
                Part("Handle", "WaterBallon_Handle-R", BlockTemplate.BlockerOrder + 3),
            ],
            Numbered = ["Picture", "Handle"],
            Effects = Breaks("Drop_Water", "ob_water_balloon"),
        }.Build();
    }

    /// <summary>A block of one colour. With two hit points it looks whole, with one cracked.</summary>
    static Template Coloured(string art, Clip[] clips) => new BlockTemplate
    {
        Name = $"Block_{art}",
        Icon = $"{art}_Icon",
        Sprites = [.. from colour in colours from level in new[] { 2, 1 } select ($"{colour.Item1}{level}", $"{art}_{colour.Item1}{level}")],
        Clips = clips,
        Order = BlockTemplate.BlockerOrder,
        Effects = CrushByColour(colour => EffectTemplates.Chips($"{colour}_Shard")),
    }.Build();

    /// <summary>The balloon sways, full of water, and swells before it bursts.</summary>
    static readonly Clip[] balloonClips =
    [
        new("Idle", 2.4f, true)
        {
            // Width and height move against each other, 1.025 to 0.98 and later the reverse, so
            // the balloon seems to keep its volume. The first and last keys are equal, so the loop
            // has no jump.
            ScaleX("Body", (0, 1), (0.6f, 1.025f), (1.2f, 1), (1.8f, 0.98f), (2.4f, 1)),
            ScaleY("Body", (0, 1), (0.6f, 0.98f), (1.2f, 1), (1.8f, 1.025f), (2.4f, 1)),
        },
        new("Interact", 0.5f)
        {
            ScaleX("Body", (0, 1), (0.08f, 1.12f), (0.2f, 0.92f), (0.32f, 1.05f), (0.5f, 1)),
            ScaleY("Body", (0, 1), (0.08f, 0.88f), (0.2f, 1.09f), (0.32f, 0.96f), (0.5f, 1)), Then("Idle"),
        },
        new("Crush", 0.25f) { Scale("Body", (0, 1), (0.06f, 0.8f), (0.25f, 1.3f)), Fade("Body/Flash", (0, 0), (0.25f, 0.8f)) },
    ];
}

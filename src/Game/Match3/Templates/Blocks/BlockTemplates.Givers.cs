/*
 * Registers the looks of four blocks that hand things to a goal. Popcorn bag, candy bottle and
 * post go through Giver, which derives names and sprites from one art name; the toast has extra
 * parts and fills in a BlockTemplate itself. Given builds the separate object that leaves the
 * block, and the jumpOut clip moves it at the start.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Adds the looks of blocks that give out things for a goal.</summary>
    static void AddGivers(ObjectContainer container)
    {
        // Effect keys are looked up by exact case: the bag uses "collect" and "crush", while the
        // bottle below uses "Crush".
        container.blocks[typeof(Block_PopcornBag)] = Giver("PopcornBag", "",
            new() { ["collect"] = Given("PopcornBag_Goal"), ["crush"] = EffectTemplates.Chips("PopcornBag_Goal") }, PieceClips.Fixed);
        container.blocks[typeof(Block_CandyBottle)] = Giver("CandyBottle", "",
            new() { ["Crush"] = EffectTemplates.Chips("Chip_Glass", "ob_candy_bottle") }, PieceClips.Fixed);
        // Only the post passes a picture for its finished state, so only it gets the sprite key
        // "done".
        container.blocks[typeof(Block_Post)] = Giver("Post", "Post_Done", new() { ["collect"] = Given("Post_Goal") }, postClips);
        container.blocks[typeof(Block_Toast)] = new BlockTemplate
        {
            Name = "Block_Toast", Sprites = [("", "Toast")], Clips = toastClips, Order = BlockTemplate.BlockerOrder,
            Parts = static () =>
            [
                Part("Fire", "Toast_Fire", BlockTemplate.BlockerOrder + 2), Part("FX", "Toast_FX", BlockTemplate.BlockerOrder + 3),
                Part("Cover", "Toast_Cover", BlockTemplate.BlockerOrder + 4),
            ],
        }.Build();
    }

    /// <summary>
    /// For "Post" and "Post_Done" this gives the name "Block_Post" and the sprites open = "Post",
    /// mission = "Post_Goal" and done = "Post_Done". An empty done adds no entry at all.
    /// </summary>
    static Template Giver(string art, string done, Dictionary<string, Template> effects, Clip[] clips) => new BlockTemplate
    {
        Name = $"Block_{art}", Sprites = [("open", art), ("mission", $"{art}_Goal"), .. done == "" ? [] : new[] { ("done", done) }],
        Clips = clips, Order = BlockTemplate.BlockerOrder, Effects = effects,
    }.Build();

    const int GivenOrder = 902;

    /// <summary>
    /// The two tracks move different objects. The empty path scales the whole effect, while
    /// "Picture", which must match the child's name in Given, hops 38 units up and is back at 0
    /// when the clip ends.
    /// </summary>
    static readonly Clip jumpOut = new("JumpOut", 0.9f)
    {
        Scale("", (0, 0.2f), (0.2f, 0.95f, Ease.OutBack), (0.6f, 0.85f), (0.9f, 0.8f)),
        MoveY("Picture", (0, 0), (0.2f, 38, Ease.OutBack), (0.5f, 32), (0.9f, 0)),
    };

    /// <summary>What a block gives and sends to the goal. It jumps out of the block when its flight begins.</summary>
    static Template Given(string art) => new($"{art}-Given", () => new SceneObject
    {
        Components = { new Effect { isLoop = true }, new Animator([jumpOut]) },
        Children = { new SpriteRenderer(art) { Name = "Picture", SortingOrder = GivenOrder } },
    });

    /// <summary>
    /// In "Change" the body is narrowest at 0.12 s, just when the flash is strongest. Move both
    /// keys together to keep them in step.
    /// </summary>
    static readonly Clip[] postClips =
    [
        new("Idle"), new("idle"), PieceClips.Hit("Crush"), Nod("Interact_1", 6), Nod("Interact_2", 3),
        new("Change", 0.4f)
        {
            ScaleX("Body", (0, 1), (0.12f, 0.2f), (0.24f, 1.1f), (0.4f, 1)),
            Fade("Body/Flash", (0, 0), (0.12f, 0.8f), (0.3f, 0)), Then("idle"),
        },
    ];

    /// <summary>
    /// In "Crush_3" height and width work against each other: at 0.3 s the body is 0.78 high and
    /// 1.12 wide, at 0.4 s 1.25 and 0.88. The two tracks share their key times and should be
    /// retimed together.
    /// </summary>
    static readonly Clip[] toastClips =
    [
        .. PieceClips.Fixed, PieceClips.Hit("Crush_1"), PieceClips.Hit("Crush_2"),
        new("Crush_3", 0.7f)
        {
            ScaleY("Body", (0, 1), (0.3f, 0.78f), (0.4f, 1.25f), (0.52f, 0.92f), (0.7f, 1)),
            ScaleX("Body", (0, 1), (0.3f, 1.12f), (0.4f, 0.88f), (0.52f, 1.05f), (0.7f, 1)), Then("idle"),
        },
        PieceClips.Hit("Change_1"), PieceClips.Hit("Change_2"),
    ];

    /// <summary>
    /// The last swing is half as wide as the others: an angle of 6 turns the body to -6, 6, -3 and
    /// back to 0.
    /// </summary>
    static Clip Nod(string name, float angle) => new(name, 0.3f)
    {
        Rotate("Body", (0, 0), (0.06f, -angle), (0.14f, angle), (0.22f, -angle / 2), (0.3f, 0)), Then("idle"),
    };
}

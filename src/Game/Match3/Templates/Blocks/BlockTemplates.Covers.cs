/*
 * Registers what lies over a cell while a piece may be in it. The rope is an ordinary
 * BlockTemplate with a higher drawing order, while slime and plate go through Cover, which builds
 * a small scene around a JoinedPatch. Cover's scene has no "Body" or "Flash", so it needs
 * coverClips, whose paths start at "Patch", "Gloss" and "Shine" directly below the root.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// Pieces are drawn at 10 and blockers from 12. So 7 lies behind both, 20 covers pieces and
    /// plain blockers, and 24 lies over the rope too.
    /// </summary>
    const int BehindOrder = 7, RopeOrder = 20, OverlayOrder = 24;

    /// <summary>Adds the looks of what lies over pieces, such as slime.</summary>
    static void AddCovers(ObjectContainer container)
    {
        container.blocks[typeof(Block_Rope)] = new BlockTemplate
        {
            Name = "Block_Rope", Icon = "Rope_Goal", Sprites = Levels("Rope", 2), Clips = PieceClips.Fixed,
            Order = RopeOrder, Effects = new() { ["Crush"] = CoverEffects.Rope },
        }.Build();
        // Only slime passes a second surface, which shows behind the piece. The plate leaves it
        // out and lies in front only.
        container.blocks[typeof(Overlay_Slime)] = Cover("Overlay_Slime", honey, CoverEffects.Slime, honeyBehind);
        container.blocks[typeof(Overlay_Plate)] = Cover("Overlay_Plate", glass, CoverEffects.Plate);
        container.blocks[typeof(Overlay_Curtain)] = new("Overlay_Curtain", Curtain);
    }

    /// <summary>The surfaces of covers. Honey lies mostly behind the piece, and is dark enough for yellow pieces to stand out.</summary>
    static readonly JoinedSurface
        honey = new("Honey", Color.Hex(0xffa200, 0.08f), Color.Hex(0xffd45c), Color.Hex(0xfff3b8, 0.9f), Color.Hex(0xb0600c, 0.6f)),
        honeyBehind = new("HoneyBehind", Color.Hex(0xd27e0e, 0.97f), Color.Clear, Color.Clear, Color.Clear),
        glass = new("Glass", Color.Hex(0xdcecff, 0.2f), Color.Hex(0xb9caee), Color.Hex(0xffffff, 0.95f), Color.Hex(0x6479ad, 0.75f), Radius: 12, RimWidth: 4);

    /// <summary>A cover over one cell. Its surface joins that of equal covers beside it; gloss and shine stay within the cell.</summary>
    static Template Cover(string name, JoinedSurface surface, Template crush, JoinedSurface? behind = null) => new(name, () =>
    {
        // Made inside the lambda, so each scene gets a patch of its own, while covers of one kind
        // share the surface.
        var patch = new JoinedPatch(surface) { Name = "Patch", SortingOrder = OverlayOrder };
        // As a child, the rear patch follows the front one when "Spawn" scales it. Its own order
        // still puts it behind the piece.
        if (behind != null) patch.Children.Add(new JoinedPatch(behind) { SortingOrder = BehindOrder });
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = Sprites.Get($"{name}_Icon") },
                new ComponentDictionary { objects = { ["Patch"] = patch }, effects = { ["Crush"] = crush } },
                new Animator(coverClips),
            },
            Children =
            {
                patch, new SpriteRenderer(name) { Name = "Gloss", SortingOrder = OverlayOrder + 1 },
                new SpriteRenderer("Fx_Glow") { Name = "Shine", SortingOrder = OverlayOrder + 2, Alpha = 0 },
            },
        };
    });

    /// <summary>
    /// Shine starts with an alpha of 0, and both clips that use it fade it back to 0, so nothing is
    /// left glowing in "idle". Gloss and patch likewise end at scale 1. "Interact" leaves the patch
    /// alone, so its edge stays joined to its neighbours, and only "Spawn" scales it, from 0.6 past
    /// 1.06 to 1.
    /// </summary>
    static readonly Clip[] coverClips =
    [
        new("idle"),
        new("Interact", 0.35f)
        {
            Fade("Shine", (0, 0), (0.08f, 0.8f), (0.35f, 0)),
            Scale("Gloss", (0, 1), (0.08f, 1.2f), (0.2f, 0.95f), (0.35f, 1)), Then("idle"),
        },
        new("Spawn", 0.4f)
        {
            Fade("Shine", (0, 1), (0.4f, 0)),
            Scale("Gloss", (0, 0.2f), (0.16f, 1.3f), (0.4f, 1)),
            Scale("Patch", (0, 0.6f), (0.16f, 1.06f), (0.3f, 1)), Then("idle"),
        },
    ];
}

/*
 * Builds the scene object of a curtain: the strips of cloth and decoration, and a count tag for
 * each height that shows one. Curtain collects the parts in one dictionary by key and hands it to
 * the ComponentDictionary, which is how other code finds a part to resize or switch. Strip makes
 * the cloth parts and AddTag the tags, each with its own Animator playing the clips from TagClips.
 * The order of steps in Curtain matters, because later steps read and extend the same dictionary.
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
    /// Strips add 0 to 5 to CurtainOrder, so they take 30 to 35. The tag uses 36, 38 and 39 and so
    /// stays in front of all the cloth.
    /// </summary>
    const int CurtainOrder = 30, TagOrder = 36;

    static readonly Color curtainShade = Color.Hex(0x2a1040, 0.28f);

    /// <summary>
    /// The curtain, built at twice the size that it has on the board. Its parts hang from the upper left corner, and get their
    /// sizes when the curtain is placed.
    /// </summary>
    static SceneObject Curtain()
    {
        var parts = new Dictionary<string, SceneObject>
        {
            ["curtain_main"] = Strip("Curtain_Main", 0, 0),
            ["curtain_bottom_deco_shadow"] = Strip("Curtain_Hem", 1, 0, curtainShade),
            ["curtain_bottom_deco"] = Strip("Curtain_Hem", 2, 0),
            ["curtain_top_deco_shadow"] = Strip("Curtain_Valance", 2, -14, curtainShade),
            ["curtain_top_deco"] = Strip("Curtain_Valance", 3, -8),
            ["curtain_top_shadow"] = Strip("Curtain_Shade", 4, -6, null, SpriteFill.Sliced),
            ["curtain_top_shadow_1"] = Strip("Curtain_Shade", 2, -30, null, SpriteFill.Sliced, -18),
            ["curtain_top_shadow_2"] = Strip("Curtain_Shade", 2, -46, null, SpriteFill.Sliced, -18),
            ["curtain_top"] = Strip("Curtain_Rod", 5, 8, null, SpriteFill.Sliced),
        };
        // The Body is scaled by 0.5, so this shift comes to half a SlotOffset on the board. Only
        // the cloth is shifted; the tags hang from the unshifted pivot.
        var cloth = new SceneObject("Cloth") { X = -Global.SlotOffset };
        // This has to run while the dictionary holds nothing but strips. Once "pivot" is in it,
        // the loop would put the cloth's own ancestor inside the cloth.
        foreach (var part in parts.Values) cloth.Children.Add(part);
        // Also stores "tag_parent", which AddTag looks up, so it must come before the loop below.
        parts["pivot"] = new() { Children = { cloth, (parts["tag_parent"] = new()) } };
        // Heights 1 and 2 get no tag, so there is no "tag_h_1" or "tag_h_2" key to look up.
        for (int height = 3; height <= Overlay_Curtain.MaxHeight; height++) AddTag(parts, height);
        // Runs last so that tags and counts are named by their keys too. "Tag" and "Icon" aren't
        // in the dictionary and keep their own names, and the tag's clips rely on the path "Tag".
        foreach (var (name, part) in parts) part.Name = name;
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = Sprites.Get("Curtain_Goal_R") },
                new SpriteAssistant
                {
                    sprites = colours.Concat(colours.Select(colour => ($"goal {colour.Item1}", $"Curtain_Goal_{colour.Item2}")))
                        .ToDictionary(art => art.Item1, art => Sprites.Get(art.Item2)),
                },
                new ComponentDictionary { objects = parts, effects = CurtainEffects.All },
            },
            Children = { new SceneObject("Body") { Scale = new(0.5f), Children = { parts["pivot"] } } },
        };
    }

    static SpriteRenderer Strip(string art, int order, float y, Color? color = null, SpriteFill fill = SpriteFill.Tiled, float x = 0)
    {
        var strip = new SpriteRenderer(art) { X = x, Y = y, SortingOrder = CurtainOrder + order, Fill = fill, Color = color ?? Color.White };
        strip.Size = strip.Area;
        return strip;
    }

    /// <summary>Adds the tag with the count, which hangs in the middle of a curtain of that height.</summary>
    static void AddTag(Dictionary<string, SceneObject> parts, int height)
    {
        // The name becomes the prefix of the clip names, so whoever plays a clip must spell it
        // exactly so. Height 7, for example, has "Meddium_Hit" and "Meddium_Crush" and a scale of
        // 1.25.
        var (name, size) = height switch { <= 5 => ("Small", 1f), <= 8 => ("Meddium", 1.25f), _ => ("Large", 1.5f) };
        var count = new TextRenderer("", Look.BigCount) { Y = -42, Scale = new(0.8f), SortingOrder = TagOrder + 3 };
        var icon = new SpriteRenderer { Name = "Icon", Y = 14, SortingOrder = TagOrder + 2, Scale = new(1.4f), Children = { count } };
        parts[$"tag_count_h_{height}"] = count;
        // At twice the size, a curtain of 4 cells is 8 SlotOffsets long, so its middle lies 4
        // below the top. The tag hangs 14 units under that.
        parts["tag_parent"].Children.Add(parts[$"tag_h_{height}"] = new()
        {
            Y = -Global.SlotOffset * height - 14,
            Scale = new(size),
            Components = { new Animator(TagClips(name)) },
            Children = { new SceneObject("Tag") { Children = { new SpriteRenderer("Curtain_Tag") { Y = 10, SortingOrder = TagOrder }, icon } } },
        });
    }

    /// <summary>
    /// The crush shakes with 14 keys, 0.05 s apart, so the last falls at 0.65 s, the clip's end.
    /// The swing grows with each key, from 0 to 7.2 and then -7.8 degrees. Unlike the hit, it
    /// doesn't go back to "idle".
    /// </summary>
    static Clip[] TagClips(string size) =>
    [
        new("idle"),
        new(size + "_Hit", 0.35f)
        {
            Scale("Tag", (0, 1), (0.06f, 1.22f), (0.16f, 0.94f), (0.26f, 1.04f), (0.35f, 1)),
            Rotate("Tag", (0, -6), (0.1f, 6), (0.22f, -4), (0.35f, 0)),
            Then("idle"),
        },
        new(size + "_Crush", 0.65f)
        {
            Scale("Tag", (0, 1), (0.1f, 0.86f), (0.5f, 1.4f), (0.65f, 1.5f)),
            Rotate("Tag", [.. Enumerable.Range(0, 14).Select(i => new Key(i * 0.05f, i % 2 == 0 ? i * 0.6f : -i * 0.6f))]),
        },
    ];
}

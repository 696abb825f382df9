/*
 * Registers the looks of the three floor kinds. Grass and marble are plain sprites in two levels
 * and share Floor, while paint is built by Paint from a JoinedPatch with a sprite over it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// Paint takes 4 for the patch and 5 for its sprite, so both lie above the grass and marble at
    /// 1.
    /// </summary>
    const int FloorOrder = 1, PaintOrder = 4;

    static void AddFloors(ObjectContainer container)
    {
        container.blocks[typeof(Floor_Grass)] = Floor("Floor_Grass", "Chip_Grass");
        container.blocks[typeof(Floor_Marble)] = Floor("Floor_Marble", "Chip_Marble");
        container.blocks[typeof(Floor_Paint)] = new("Floor_Paint", Paint);
    }

    /// <summary>
    /// The name is also the stem of the four sprite names: "Floor_Grass" needs "Floor_Grass_2",
    /// "Floor_Grass_1" and an "_Icon" for each.
    /// </summary>
    static Template Floor(string name, string chip) => new BlockTemplate
    {
        Name = name,
        Sprites = [("2", $"{name}_2"), ("1", $"{name}_1"), ("goal 2", $"{name}_2_Icon"), ("goal 1", $"{name}_1_Icon")],
        Clips = PieceClips.Fixed,
        Order = FloorOrder,
        Effects = Chips(chip, "{0}-Crush", 1, 2),
    }.Build();

    /// <summary>
    /// One surface serves every patch, so a colour changed here changes all painted cells.
    /// </summary>
    static readonly JoinedSurface paint = new("Paint", Color.Hex(0xffbdd5), Color.Hex(0xe9739f), Color.Hex(0xffffff, 0.6f), Color.Hex(0xf797bb, 0.6f));

    static SceneObject Paint()
    {
        var patch = new JoinedPatch(paint) { Name = "Patch", SortingOrder = PaintOrder };
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = Velmorra.Engine.Graphics.Sprites.Get("Floor_Paint_Icon") },
                new ComponentDictionary { objects = { ["Patch"] = patch }, effects = { ["create"] = paintSplash } },
            },
            Children = { patch, new SpriteRenderer("Floor_Paint") { SortingOrder = PaintOrder + 1 } },
        };
    }

    static readonly Template paintSplash = EffectTemplates.Chips("Drop_Paint");
}

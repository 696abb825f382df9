using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

static partial class BlockTemplates
{
    const int FloorOrder = 1, PaintRimOrder = 3, PaintJoinOrder = 4, PaintOrder = 5;

    static void AddFloors(ObjectContainer container)
    {
        container.blocks[typeof(Floor_Grass)] = Floor("Floor_Grass", "Chip_Grass");
        container.blocks[typeof(Floor_Marble)] = Floor("Floor_Marble", "Chip_Marble");
        container.blocks[typeof(Floor_Paint)] = new("Floor_Paint", Paint);
    }

    static Template Floor(string name, string chip) => new BlockTemplate
    {
        Name = name,
        Sprites = [("2", $"{name}_2"), ("1", $"{name}_1")],
        Clips = PieceClips.Fixed,
        Order = FloorOrder,
        Effects = Chips(chip, "{0}-Crush", 1, 2),
    }.Build();

    /// <summary>A patch for the cell, and joins to the cells right and above that show when those are painted too.</summary>
    static SceneObject Paint()
    {
        var join = Global.SlotOffset / 2f;
        return new()
        {
            Components = { new ResourceObject { commonIcon = Velmorra.Engine.Graphics.Sprites.Get("Floor_Paint") }, new ComponentDictionary { effects = { ["create"] = paintSplash } }, new Animator(paintLayers) },
            Children =
            {
                Patch("", 0, 0),
                Patch("_Up", 0, join),
                Patch("_Right", join, 0),
                Patch("_UpRight", join, join),
            },
        };

        SceneObject Patch(string part, float x, float y) => new("Paint" + part)
        {
            X = x, Y = y,
            Children = { new SpriteRenderer($"Floor_Paint_Rim{part}") { SortingOrder = PaintRimOrder }, new SpriteRenderer($"Floor_Paint{part}") { SortingOrder = part == "" ? PaintOrder : PaintJoinOrder } },
        };
    }

    static readonly Template paintSplash = EffectTemplates.Chips("Drop_Paint");

    /// <summary>One layer for each join: shown while that neighbour is painted.</summary>
    static readonly Clip[][] paintLayers = [Join("Up"), Join("Right"), Join("UpRight")];

    static Clip[] Join(string side) =>
    [
        new("off", 0.01f) { ClipParts.Activate("Paint_" + side, (0, false)), ClipParts.When("Exist" + side, "on") },
        new("on", 0.01f) { ClipParts.Activate("Paint_" + side, (0, true)), ClipParts.Unless("Exist" + side, "off") },
    ];
}

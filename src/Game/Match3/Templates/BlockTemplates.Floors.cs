/*
 * Registers the floors that lie under the pieces. Grass and marble are plain two-stage templates
 * made by Floor, while paint is assembled by hand so that painted neighbours flow into one area.
 * Paint places a patch for each possible join and corner, and paintLayers holds one animator layer
 * per patch that shows or hides it by a condition. The two are tied by name only: a layer for "Up"
 * looks for the child "PaintUp".
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// The rims of all patches lie below all fills, so the fill of a join covers the rims where two
    /// painted cells meet.
    /// </summary>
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
        Sprites = [("2", $"{name}_2"), ("1", $"{name}_1"), ("goal 2", $"{name}_2_Icon"), ("goal 1", $"{name}_1_Icon")],
        Clips = PieceClips.Fixed,
        Order = FloorOrder,
        Effects = Chips(chip, "{0}-Crush", 1, 2),
    }.Build();

    /// <summary>A patch for the cell, joins to the cells right and above, and what rounds the corners that the paint runs around.</summary>
    static SceneObject Paint()
    {
        // Half the distance between cells puts a join right on the border. Each cell draws only
        // its joins up, right and up right; those below and to the left belong to the neighbours
        // there, so no border is drawn twice.
        var join = Global.SlotOffset / 2f;
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = Velmorra.Engine.Graphics.Sprites.Get("Floor_Paint_Icon") },
                new ComponentDictionary { effects = { ["create"] = paintSplash } },
                new Animator(paintLayers),
            },
            Children =
            {
                Patch("", "", 0, 0),
                Patch("Up", "_Up", 0, join),
                Patch("Right", "_Right", join, 0),
                Patch("UpRight", "_UpRight", join, join),
                Patch("InnerUpRight", "_Inner", join, join),
                Patch("InnerUpLeft", "_Inner", -join, join, 90),
                Patch("InnerDownLeft", "_Inner", -join, -join, 180),
                Patch("InnerDownRight", "_Inner", join, -join, 270),
            },
        };

        // Rim and fill share one parent, so a layer switches both together. The cell's own patch
        // has no layer and stays visible.
        static SceneObject Patch(string name, string art, float x, float y, float turn = 0) => new("Paint" + name)
        {
            X = x, Y = y, Rotation = turn,
            Children =
            {
                new SpriteRenderer($"Floor_Paint_Rim{art}") { SortingOrder = PaintRimOrder },
                new SpriteRenderer($"Floor_Paint{art}") { SortingOrder = art == "" ? PaintOrder : PaintJoinOrder },
            },
        };
    }

    static readonly Template paintSplash = EffectTemplates.Chips("Drop_Paint");

    /// <summary>One layer for each part that comes and goes with the paint around.</summary>
    static readonly Clip[][] paintLayers =
    [
        Shown("Up", "ExistUp"), Shown("Right", "ExistRight"), Shown("UpRight", "ExistUpRight"),
        .. from corner in Directions.Corners select Shown($"Inner{corner.Corner}", $"Inner{corner.Corner}"),
    ];

    /// <summary>
    /// Two very short states that alternate: "off" hides the part until the condition holds, "on"
    /// shows it until the condition ends.
    /// </summary>
    static Clip[] Shown(string part, string condition) =>
    [
        new("off", 0.01f) { ClipParts.Activate("Paint" + part, (0, false)), ClipParts.When(condition, "on") },
        new("on", 0.01f) { ClipParts.Activate("Paint" + part, (0, true)), ClipParts.Unless(condition, "off") },
    ];
}

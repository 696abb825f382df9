/*
 * Fills the container with a template for each block kind, keyed by the block's type. AddTo sets
 * the plain ones itself and leaves the rest to one method for each group. The colour list and
 * CrushByColour are shared by the groups.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>The looks of the block kinds.</summary>
static partial class BlockTemplates
{
    /// <summary>
    /// Each pair holds the key that code asks for and the letter used in sprite names. A colour
    /// added here needs art in every set that is built from this list.
    /// </summary>
    static readonly (string, string)[] colours = [("R", "R"), ("G", "G"), ("B", "B"), ("Y", "Y"), ("P", "P"), ("O", "O")];

    /// <summary>
    /// Entries are set by index, so a type registered twice keeps the later template without an
    /// error.
    /// </summary>
    public static void AddTo(ObjectContainer container)
    {
        container.blocks[typeof(Block_Blank)] = new("Block_Blank", Blank);
        container.blocks[typeof(Block_Child)] = Invisible("Block_Child");
        container.blocks[typeof(Block_Normal)] = new BlockTemplate
        {
            Name = "Block_Normal",
            Sprites = colours,
            Clips = PieceClips.Plain,
            Effects = CrushByColour(EffectTemplates.PieceCrush),
        }.Build();
        AddSpecials(container);
        AddBlockers(container);
        AddFloors(container);
        AddNudged(container);
        AddColoured(container);
        AddBoxes(container);
        AddParted(container);
        AddGivers(container);
        AddMovers(container);
        AddBombs(container);
        AddCovers(container);
    }

    /// <summary>
    /// Gives keys such as "R-Crush", in a new dictionary that the caller may extend, as ByColour
    /// does with "Crush".
    /// </summary>
    static Dictionary<string, Template> CrushByColour(Func<string, Template> make) =>
        colours.ToDictionary(colour => $"{colour.Item1}-Crush", colour => make(colour.Item1));

    /// <summary>The mark of a cell that starts empty, for the level editor only: in a level it's gone before anybody sees it.</summary>
    static SceneObject Blank()
    {
        var picture = new SpriteRenderer("Block_Blank") { SortingOrder = 2 };
        return new() { Components = { new ResourceObject { commonIcon = picture.Sprite } }, Children = { picture } };
    }

    /// <summary>
    /// It has a ResourceObject but no icon and no children, so there is nothing to draw.
    /// </summary>
    static Template Invisible(string name) => new(name, () => new SceneObject { Components = { new ResourceObject() } });
}

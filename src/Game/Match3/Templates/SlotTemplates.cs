using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>What the kinds of cells look like. The tiles below them belong to the board's background.</summary>
static class SlotTemplates
{
    static readonly string[] shownKinds = ["N:R", "N:G", "N:B", "N:Y", "N:P", "N:O"];

    public static void AddTo(ObjectContainer container)
    {
        container.slots[typeof(Slot_Normal)] = new("Slot_Normal", () => Bare("Board0_CellA"));
        container.slots[typeof(Slot_Transparent)] = new("Slot_Transparent", () => Bare("Cell_Transparent_Icon"));
        container.slots[typeof(Slot_SpecialArea)] = new("Slot_SpecialArea", SpecialArea);
    }

    static SceneObject Bare(string icon) => new() { Components = { Looks(icon) } };

    /// <summary>Holds the icon that the level editor shows for a kind of cell.</summary>
    static ResourceObject Looks(string icon) => new() { commonIcon = Sprites.Get(icon) };

    static SceneObject SpecialArea()
    {
        var frame = new SpriteRenderer("Cell_SpecialArea") { Name = "Frame", SortingOrder = -900, Components = { new SlotSpecialAreaIcons() } };
        var icon = new SpriteRenderer { Name = "Icon", SortingOrder = -899, Alpha = 0.35f };
        var sprites = shownKinds.ToDictionary(kind => kind, kind => Sprites.Get(kind[2..]));
        return new()
        {
            Components = { Looks("Cell_SpecialArea_Icon"), new SpriteAssistant { sr = [frame, icon], sprites = sprites } },
            Children = { frame, icon },
        };
    }
}

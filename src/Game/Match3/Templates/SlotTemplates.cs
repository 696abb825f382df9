using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>The looks of the cell kinds. The tiles under them are the background's.</summary>
static class SlotTemplates
{
    static readonly string[] shownKinds = ["N:R", "N:G", "N:B", "N:Y", "N:P", "N:O"];

    public static void AddTo(ObjectContainer container)
    {
        container.slots[typeof(Slot_Normal)] = new("Slot_Normal", Bare);
        container.slots[typeof(Slot_Transparent)] = new("Slot_Transparent", Bare);
        container.slots[typeof(Slot_SpecialArea)] = new("Slot_SpecialArea", SpecialArea);
    }

    static SceneObject Bare() => new() { Components = { new ResourceObject() } };

    static SceneObject SpecialArea()
    {
        var frame = new SpriteRenderer("Cell_SpecialArea") { Name = "Frame", SortingOrder = -900, Components = { new SlotSpecialAreaIcons() } };
        var icon = new SpriteRenderer { Name = "Icon", SortingOrder = -899, Alpha = 0.35f };
        var sprites = shownKinds.ToDictionary(kind => kind, kind => Sprites.Get(kind[2..]));
        return new() { Components = { new ResourceObject(), new SpriteAssistant { sr = [frame, icon], sprites = sprites } }, Children = { frame, icon } };
    }
}

using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Every template of the board: what cells, blocks, activations, effects and boosters look like.</summary>
public sealed class ObjectContainer
{
    public required Template slotObject, blockObject, slotGroup, collector;
    public readonly DictionaryOfActivate activates = [];
    public readonly DictionaryOfStringAndResourceInfo effects = [];
    public readonly DictionaryOfBoosterAndResourceInfo boosters = [];

    /// <summary>The visuals, by the class of the cell or block kind.</summary>
    public readonly Dictionary_Slot_ResourceObject slots = [];
    public readonly Dictionary_Block_ResourceObject blocks = [];

    /// <summary>A kind's visual template, for reading its icons and sounds.</summary>
    public ResourceObject? GetVisual(Block? block) => block == null ? null : Visual(blocks.GetValue(block.GetType()));
    public ResourceObject? GetVisual(Slot? slot) => slot == null ? null : Visual(slots.GetValue(slot.GetType()));

    static ResourceObject? Visual(Template? template) => template?.Prototype.Get<ResourceObject>();
}

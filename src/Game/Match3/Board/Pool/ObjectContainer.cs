using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Every template of the board: what cells, blocks, activations, effects and boosters look like.</summary>
public sealed class ObjectContainer
{
    public required Template slotObject, blockObject, slotGroup, collector;
    public readonly Dictionary<Activates, ResourceInfo> activates = [];
    public readonly Dictionary<string, ResourceInfo> effects = [];
    public readonly Dictionary<Booster.Type, Template> boosters = [];

    /// <summary>The visuals, by the class of the cell or block kind.</summary>
    public readonly Dictionary<Type, Template> slots = [], blocks = [];

    /// <summary>A kind's visual template, for reading its icons and sounds.</summary>
    public ResourceObject? GetVisual(Block? block) => Visual(blocks, block);
    public ResourceObject? GetVisual(Slot? slot) => Visual(slots, slot);

    static ResourceObject? Visual(Dictionary<Type, Template> looks, object? kind) =>
        kind != null && looks.TryGetValue(kind.GetType(), out var template) ? template.Prototype.Get<ResourceObject>() : null;
}

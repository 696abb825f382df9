using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Every template of the board. Each is made only once, because the pool uses the template itself as its key.</summary>
public static class BoardTemplates
{
    static readonly Lazy<ObjectContainer> container = new(Make);

    public static ObjectContainer Container => container.Value;

    static ObjectContainer Make()
    {
        var made = new ObjectContainer
        {
            slotObject = new("Slot", () => new SceneObject { Components = { new SlotObject() } }),
            blockObject = new("Block", () => new SceneObject { Components = { new BlockObject() } }),
            slotGroup = new("SlotGroup", () => new SceneObject { Components = { new AutoTile() } }),
            collector = CollectTemplate.Build(),
        };
        SlotTemplates.AddTo(made);
        BlockTemplates.AddTo(made);
        ActivateTemplates.AddTo(made);
        EffectTemplates.AddTo(made);
        BoosterTemplates.AddTo(made);
        return made;
    }
}

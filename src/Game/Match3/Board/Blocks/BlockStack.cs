using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The blocks of one cell, at most one for each layer.</summary>
public sealed class BlockStack
{
    readonly BlockObject?[] array = new BlockObject?[Global.MaxLayerCount];

    static BlockStack() => GameLoop.OnReset(static () => Changes = 0);

    /// <summary>
    /// Counts how often a block has come into a cell or left one, on the whole board. If the number is the same as before, every
    /// block is still in its cell.
    /// </summary>
    public static int Changes { get; private set; }

    /// <summary>The occupied layers only, with their blocks, in no fixed order.</summary>
    public readonly Dictionary<Layer, BlockObject> Exists = [];

    /// <summary>The highest occupied layer; 0 for an empty cell.</summary>
    public int topLayer;

    public BlockObject? this[int layer]
    {
        get => (uint)layer < (uint)array.Length ? array[layer] : null;
        set
        {
            if (value == null) Exists.Remove((Layer)layer);
            else Exists[(Layer)layer] = value;
            if ((uint)layer < (uint)array.Length) array[layer] = value;
            FindTopLayer();
            Changes++;
        }
    }

    public BlockObject? this[Layer layer]
    {
        get => this[(int)layer];
        set => this[(int)layer] = value;
    }

    public BlockObject? Top => array[topLayer];

    /// <summary>The blocks that swaps and falls move.</summary>
    public List<BlockObject> NonAttached
    {
        get
        {
            var moving = new List<BlockObject>(Exists.Count);
            foreach (var (_, block) in Exists)
                if (!block.info!.IsAttactedAtSlot) moving.Add(block);
            return moving;
        }
    }

    public void FindTopLayer()
    {
        topLayer = array.Length - 1;
        while (topLayer > 0 && array[topLayer] == null) topLayer--;
    }
}

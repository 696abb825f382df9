using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// A level record as the editor needs it. Blocks of unknown kinds are left out. The constructor throws a
/// <see cref="LevelFormatException"/> for a record that can't be shown, so call it before clearing the level that the editor
/// shows.
/// </summary>
public sealed class MaptoolLevel
{
    public MapData Map { get; }
    public List<(Int2 Pos, Slot Kind)> Cells { get; } = [];
    public List<(Int2 Pos, Block Block)> Blocks { get; } = [];
    public List<(DropInfo Info, Block Block)> Drops { get; } = [];
    public List<(MissionInfo Info, Block Block)> Goals { get; } = [];

    /// <summary>Whether no block was left out.</summary>
    public bool IsWhole { get; private set; } = true;

    public MaptoolLevel(GameJsonData record)
    {
        Map = new(record);
        for (int x = 0; x < Map.slots.GetLength(0); x++)
            for (int y = 0; y < Map.slots.GetLength(1); y++)
            {
                if (Map.slots[x, y] is not { Length: > 0 } id) continue;
                Cells.Add(((x, y), BlockDataFactory.CreateSlot(id) ?? throw new LevelFormatException($"slots: no cell kind \"{id}\" for ({x}, {y})")));
            }
        foreach (var cell in Map.blocks)
            foreach (var key in cell?.blocks ?? [])
                if (Make(key) is { } block) Blocks.Add((cell!.index, block));
        foreach (var drop in Map.globalGenerates)
            if (Make(new(drop.id, drop.parameter)) is { } block && !Drops.Exists(other => new BlockKey(other.Block) == new BlockKey(block)))
                Drops.Add((drop, block));
        foreach (var goal in Map.missions)
            if (Make(new(goal.id, goal.parameter)) is { } block) Goals.Add((goal, block));
        // A source drops only what is among the drops, apart from its first ones.
        foreach (var source in Map.generates)
        {
            IsWhole &= source.blocks.TrueForAll(key => Drops.Exists(drop => new BlockKey(drop.Block) == key));
            foreach (string first in source.presets)
                if (first != "") Make(BlockKey.Parse(first));
        }
    }

    Block? Make(BlockKey key)
    {
        try
        {
            var block = key.GetNewBlock();
            IsWhole &= block != null;
            return block;
        }
        catch (FormatException error) { throw new LevelFormatException($"\"{key}\": {error.Message}"); }
    }
}

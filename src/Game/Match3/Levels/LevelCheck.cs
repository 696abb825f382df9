namespace Module_3Match;

/// <summary>What a parsed record must hold before a board can be built from it.</summary>
static class LevelCheck
{
    public static void Run(MapData map)
    {
        var (width, height) = map.size;
        if (map.slots.Length == 0 || map.slots.Length != width * height)
            throw new LevelFormatException($"slots: no cells for {width} x {height}");
        if (map.blocks[0, 0] == null) throw new LevelFormatException("blocks: empty");
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
            {
                if (map.slots[x, y] is not { } kind) throw new LevelFormatException($"slots: no entry for ({x}, {y})");
                if (kind != "" && !BlockDataFactory.SlotIDTypeHash.ContainsKey(kind))
                    throw new LevelFormatException($"slots: no cell kind \"{kind}\" for ({x}, {y})");
                foreach (var key in map.blocks[x, y].blocks) CheckKind("blocks", key);
            }

        var drops = map.globalGenerates.ConvertAll(drop => new BlockKey(drop.id, drop.parameter));
        foreach (var key in drops) CheckKind("globalGenerates", key);
        foreach (var generator in map.generates)
            foreach (var key in generator.blocks)
                if (!drops.Contains(key))
                    throw new LevelFormatException($"generates: \"{key}\" at {generator.pos} is not in globalGenerates");
    }

    static void CheckKind(string field, BlockKey key)
    {
        if (!BlockDataFactory.BlockIDTypeHash.ContainsKey(key.id ?? "")) throw new LevelFormatException($"{field}: no block kind for \"{key}\"");
    }
}

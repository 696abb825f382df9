using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What a parsed record must hold before a board can be built from it.</summary>
static class LevelCheck
{
    public static void Run(MapData map)
    {
        var (width, height) = map.size;
        if (map.slots.Length == 0 || map.slots.Length != width * height)
            throw new LevelFormatException($"slots: no cells for {width} x {height}");
        if (map.slots.Cast<string?>().All(string.IsNullOrEmpty)) throw new LevelFormatException("slots: there is no cell yet");
        if (map.blocks[0, 0] == null) throw new LevelFormatException("blocks: empty");
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
            {
                if (map.slots[x, y] is not { } kind) throw new LevelFormatException($"slots: no entry for ({x}, {y})");
                if (kind != "" && !BlockDataFactory.SlotIDTypeHash.ContainsKey(kind))
                    throw new LevelFormatException($"slots: no cell kind \"{kind}\" for ({x}, {y})");
                foreach (var key in map.blocks[x, y].blocks)
                {
                    CheckKind("blocks", key, (x, y));
                    if (kind != "") CheckCells(map, key, (x, y));
                }
            }

        CheckDrops(map);
        CheckGoals(map.missions);
    }

    /// <summary>A large block needs a cell under each of its parts.</summary>
    static void CheckCells(MapData map, BlockKey key, Int2 place)
    {
        var (width, height) = map.size;
        foreach (var (x, y) in key.GetNewBlock()!.InitialShape.Select(offset => place + offset))
            if (x < 0 || y < 0 || x >= width || y >= height || string.IsNullOrEmpty(map.slots[x, y]))
                throw new LevelFormatException($"blocks: \"{key}\" at {place} reaches beyond the board");
    }

    static void CheckDrops(MapData map)
    {
        var table = new HashSet<BlockKey>();
        foreach (var drop in map.globalGenerates)
        {
            var key = new BlockKey(drop.id, drop.parameter);
            CheckKind("globalGenerates", key);
            if (!table.Add(key)) throw new LevelFormatException($"globalGenerates: \"{key}\" stands twice");
            if (drop.rate < 0) throw new LevelFormatException($"globalGenerates: \"{key}\" has a weight below 0");
        }
        foreach (var generator in map.generates)
        {
            var own = new HashSet<BlockKey>();
            foreach (var key in generator.blocks)
            {
                if (!table.Contains(key)) throw new LevelFormatException($"generates: \"{key}\" at {generator.pos} is not in globalGenerates");
                if (!own.Add(key)) throw new LevelFormatException($"generates: \"{key}\" stands twice at {generator.pos}");
            }
        }
    }

    /// <summary>
    /// Checks that there are goals, and each for another kind: only the first of a kind is ever counted, so a second one could not
    /// be reached. A goal of 0 is allowed, as blocks may raise it during the level.
    /// </summary>
    static void CheckGoals(List<MissionInfo> missions)
    {
        if (missions.Count == 0) throw new LevelFormatException("missions: there is no goal yet");
        var goals = new HashSet<BlockKey>();
        foreach (var mission in missions)
        {
            var key = new BlockKey(mission.id, mission.parameter);
            CheckKind("missions", key);
            if (!goals.Add(key)) throw new LevelFormatException($"missions: \"{key}\" stands twice");
            if (mission.count < 0) throw new LevelFormatException($"missions: \"{key}\" has no number yet");
        }
    }

    /// <summary>Checks that the kind exists and that its colour or size can be read. Otherwise the board could not be built.</summary>
    static void CheckKind(string field, BlockKey key, Int2? place = null)
    {
        if (!BlockDataFactory.BlockIDTypeHash.TryGetValue(key.id ?? "", out var kind)) throw Wrong("no such block kind");
        if (!kind.IsSubclassOf(typeof(FourColorBlock)) && kind != typeof(Overlay_Curtain)) return;
        try { key.GetNewBlock(); }
        catch (FormatException error) { throw Wrong(error.Message); }

        LevelFormatException Wrong(string what) => new($"{field}: \"{key}\"{(place is { } cell ? $" at {cell}" : "")}: {what}");
    }
}

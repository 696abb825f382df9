using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The level's one drop table: weights, and how many of each kind may still come.</summary>
public sealed partial class BlockGenerator
{
    static BlockGenerator() => GameLoop.OnReset(static () => (GlobalDropInfo, IsDynamicActivatedLeastOnce) = ([], false));

    public static OrderedDictionary<BlockKey, DropInfo> GlobalDropInfo { get; private set; } = [];

    public static void SetGlobalDrop(List<DropInfo> list)
    {
        var table = new OrderedDictionary<BlockKey, DropInfo>(list.Count, new BlockKeyComparer());
        foreach (var drop in list)
        {
            if (string.IsNullOrEmpty(drop.id) || !table.TryAdd(new(drop.id, drop.parameter), drop))
                throw new LevelFormatException($"globalGenerates: \"{drop}\" has no id or stands twice");
        }
        GlobalDropInfo = table;
    }

    /// <summary>One block of the kind was made. Unlimited stays unlimited.</summary>
    public static void ReduceDropInfo(string? id, string? parameter)
    {
        if (Find(id, parameter) is { count: > 0 } drop) drop.count--;
    }

    /// <summary>One reserved block of the kind was given back.</summary>
    public static void AddDropInfo(string? id, string? parameter)
    {
        if (Find(id, parameter) is { count: not -1 } drop) drop.count++;
    }

    static DropInfo? Find(string? id, string? parameter) =>
        !string.IsNullOrEmpty(id) && GlobalDropInfo.TryGetValue(new(id, parameter ?? ""), out var drop) ? drop : null;

    /// <summary>Every kind that may fill blank cells at the start, in weighted random order.</summary>
    public static List<BlockKey> GetBlockKeysToCreateFromGlobal() => InWeightedOrder((_, drop) => drop.count != 0);

    /// <summary>The plain pieces that may still come so many times, in weighted random order.</summary>
    public static List<BlockKey> GetBlockKeysCanCreateLeastCountFromGlobal(int count) =>
        InWeightedOrder((key, drop) => key.id == "N" && (drop.count >= count || drop.count == -1));

    static List<BlockKey> InWeightedOrder(Func<BlockKey, DropInfo, bool> allowed)
    {
        var list = new List<(BlockKey, int)>(GlobalDropInfo.Count);
        foreach (var (key, drop) in GlobalDropInfo)
            if (drop.firstGenerate && allowed(key, drop)) list.Add((key, drop.rate));
        return Util.RandomizeListByWeight(list);
    }

    /// <summary>At most so many of this generator's kinds, in weighted random order.</summary>
    public List<BlockKey> GetBlockKeyToCreate(int variety) =>
        [.. Util.RandomizeListByWeight([.. Weights().Select(drop => (drop.Key, (int)drop.Value))]).Take(variety)];

    // Nothing in the game calls this yet.
    public List<BlockKey> GetSpecificBlockKeys() => specificDropInfo;
}

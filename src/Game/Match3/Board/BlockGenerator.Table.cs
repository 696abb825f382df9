using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The drop table that all generators of a level share: the weight of each kind of block, and how many may still come.</summary>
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

    /// <summary>Takes one off the number of blocks that may still come of a kind. An unlimited kind stays unlimited.</summary>
    public static void ReduceDropInfo(string? id, string? parameter)
    {
        if (Find(id, parameter) is { count: > 0 } drop) drop.count--;
    }

    /// <summary>Adds one to the number of blocks that may still come of a kind, when a reserved one wasn't needed.</summary>
    public static void AddDropInfo(string? id, string? parameter)
    {
        if (Find(id, parameter) is { count: not -1 } drop) drop.count++;
    }

    static DropInfo? Find(string? id, string? parameter) =>
        !string.IsNullOrEmpty(id) && GlobalDropInfo.TryGetValue(new(id, parameter ?? ""), out var drop) ? drop : null;

    /// <summary>Every kind that may fill blank cells at the start, in weighted random order.</summary>
    public static List<BlockKey> GetBlockKeysToCreateFromGlobal() => InWeightedOrder((_, drop) => drop.count != 0);

    /// <summary>
    /// The colours that may fill blank cells at the start and of which at least <paramref name="count"/> pieces may still come, in
    /// weighted random order.
    /// </summary>
    public static List<BlockKey> GetBlockKeysCanCreateLeastCountFromGlobal(int count) =>
        InWeightedOrder((key, drop) => key.id == "N" && (drop.count >= count || drop.count == -1));

    static List<BlockKey> InWeightedOrder(Func<BlockKey, DropInfo, bool> allowed)
    {
        var list = new List<(BlockKey, int)>(GlobalDropInfo.Count);
        foreach (var (key, drop) in GlobalDropInfo)
            if (drop.firstGenerate && allowed(key, drop)) list.Add((key, drop.rate));
        return Util.RandomizeListByWeight(list);
    }

    // Nothing in the game calls these yet.

    /// <summary>Up to <paramref name="variety"/> of the kinds that this generator drops, in weighted random order.</summary>
    public List<BlockKey> GetBlockKeyToCreate(int variety) =>
        [.. Util.RandomizeListByWeight([.. Weights().Select(drop => (drop.Key, (int)drop.Value))]).Take(variety)];

    public List<BlockKey> GetSpecificBlockKeys() => specificDropInfo;
}

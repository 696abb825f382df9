using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Helps a player who falls behind the pace that the level needs: more of the commonest colour drops, and less of the rarest. A
/// derived class sets how strong the help is.
/// </summary>
public class DynamicBalanceAssistant : Component
{
    public enum Type { Both, MostMore, LeastLess }

    const string Plain = "N";

    DynamicBalanceInfo dynamicInfo = new();

    /// <summary>The weight that each kind had when the help last chose a block. Shown in test plays of the level editor.</summary>
    public OrderedDictionary<BlockKey, float> lastDynamicRate = [];
    public Type type;

    /// <summary>How many colours lay on the board at the last choice, orange aside.</summary>
    public int normalCount;

    /// <summary>
    /// The work that the goals ask for at the start of the level, roughly in hits. The next property is the work done so far.
    /// </summary>
    public int InitCCW { get; set; }
    public int TotalCCW { get; set; }
    public bool isDynamicBalaceActived { get; set; }

    /// <summary>The factor by which the commonest colour drops more often than the others. At 0 the weights stay as they are.</summary>
    public virtual float DynamicBalanceRate => 0;

    public virtual void Initialize(DynamicBalanceInfo info)
    {
        dynamicInfo = info;
        isDynamicBalaceActived = info.rate > 0;
        InitCCW = InGameManager.Instance.GetRemainMissionCost(0);
        TotalCCW = 0;
        InGameManager.Instance.AddEvent(InGameManager.EventType.OnCCWChange, OnCCWChange);
    }

    void OnCCWChange(EventInfo damage)
    {
        if (damage.block is { } block && InGameManager.Instance.IsMissionBlock(block)) TotalCCW += damage.param;
    }

    /// <summary>Whether the player gets help with the next block. Asked before every weighted choice.</summary>
    public virtual bool IsDynamicBalanceActive() => isDynamicBalaceActived && dynamicInfo.rate > 0 && IsValidBenchmark();

    /// <summary>
    /// Whether the player has fallen behind: the moves so far did less work on average than the level needs. True before the first
    /// move.
    /// </summary>
    public bool IsValidBenchmark()
    {
        var move = InGameManager.Instance.move;
        return (float)InitCCW / move.Init > (move.Total == 0 ? 0 : (float)TotalCCW / move.Total);
    }

    /// <summary>Chooses the next block by weight, after changing the weights in the player's favour.</summary>
    public BlockKey GetBlockKey(OrderedDictionary<BlockKey, float> list)
    {
        var (most, least) = GetMostAndLeastBlockKey();
        if (DynamicBalanceRate > 0 && normalCount > 0) Reweight(list, most, least);
        lastDynamicRate = list;
        return Util.RandomizeObjectByWeight(list);
    }

    /// <summary>
    /// Gives the commonest colour more weight, the rarest less, and all others the same. <see cref="type"/> can leave out one of
    /// the two changes. All colours together keep about the weight that they had.
    /// </summary>
    void Reweight(OrderedDictionary<BlockKey, float> list, BlockKey most, BlockKey least)
    {
        float more = type == Type.LeastLess ? 1 : DynamicBalanceRate, less = type == Type.MostMore ? 1 : 1 / DynamicBalanceRate;
        float share = list.Where(entry => entry.Key.id == Plain).Sum(entry => entry.Value) / (more + less + normalCount - 2);
        for (int i = 0; i < list.Count; i++)
        {
            var (key, weight) = list.GetAt(i);
            // Weight 0 means that the piece never falls in by itself, like the toast that toasters throw.
            if (key.id != Plain || weight == 0) continue;
            list.SetAt(i, share * (key == most && type != Type.LeastLess ? more : key == least ? less : 1));
        }
    }

    /// <summary>
    /// The commonest and the rarest colour on the board, orange aside. Of equally common colours, the one with the oldest piece.
    /// Red if there are no pieces.
    /// </summary>
    public (BlockKey Most, BlockKey Least) GetMostAndLeastBlockKey()
    {
        var counts = new OrderedDictionary<string, int>();
        foreach (var piece in BoardManager.Instance.GetBlocks(new(Plain), isSearchableCheck: false))
            if (piece.info is Block_Normal { color: not BlockColor.O, Parameter: var colour }) counts[colour] = counts.GetValueOrDefault(colour) + 1;
        normalCount = counts.Count;
        if (counts.Count == 0) return (new(Plain, "R"), new(Plain, "R"));
        return (new(Plain, counts.MaxBy(count => count.Value).Key), new(Plain, counts.MinBy(count => count.Value).Key));
    }
}

using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Fills the blank cells of a new board with random pieces, so that nothing matches yet but a move is possible.</summary>
public sealed partial class BoardManager
{
    static bool IsToFill(SlotObject cell) => !cell.isFirstBlockCreated && cell.info.IsFirstBlockCreateSlot;

    void CreateBlankRandomizedBlocks()
    {
        var least = BlockGenerator.GetBlockKeysCanCreateLeastCountFromGlobal(3);
        if (least.Count > 0)
        {
            var open = Util.Shuffle(slotList.Where(IsToFill));
            foreach (var cell in ShuffleAssistant.GetHintableSlots(open, new Match_NormalCrush(), least[0]) ?? [])
                CreateBlock(cell.index, least[0]);
        }
        foreach (var cell in slotList)
        {
            if (IsToFill(cell)) CreateBlock(cell.index, GetBlankRandomizedBlockKey(cell));
        }
    }

    /// <summary>Chooses a random piece, by weight, that makes no match in this cell. If every piece would, the cell stays blank.</summary>
    static BlockKey GetBlankRandomizedBlockKey(SlotObject slot)
    {
        foreach (var key in BlockGenerator.GetBlockKeysToCreateFromGlobal())
            if (slot.GetFakeMatchResultWhenBoardInitialize(key, false) == null) return key;
        return new("X");
    }

    /// <summary>Fills the object pool with what the level will need, so that little has to be created during play.</summary>
    void ObjectPooling(Int2 size)
    {
        int n = size.X * size.Y;
        var pool = ObjectGenerator.Instance;
        pool.ReleaseUnused();
        pool.GenerateInAdvance(objects.blockObject, n + 10);
        pool.GenerateInAdvance(objects.slotObject, n);
        pool.GenerateInAdvance(objects.collector, n);
        pool.GenerateInAdvance(objects.slots.GetValue(typeof(Slot_Normal)), n);
        pool.GenerateInAdvance(objects.blocks.GetValue(typeof(Block_Normal)), n);
        foreach (var (kind, count) in new[] { (typeof(Block_2x2), 10), (typeof(Block_3x3), 10), (typeof(Block_4x1), 10), (typeof(Block_5x1), 5) })
            pool.GenerateInAdvance(objects.blocks.GetValue(kind), count);
        var entity = objects.blocks[typeof(Block_Normal)].Prototype.Get<ComponentDictionary>();
        foreach (var color in Enum.GetNames<BlockColor>()) pool.GenerateInAdvance(entity?.GetEffect($"{color}-Crush"), n / 4);
        foreach (var info in objects.activates.Values) Fill(info);
        foreach (var info in objects.effects.Values) Fill(info);

        void Fill(ResourceInfo info) => pool.GenerateInAdvance(info.objResource, info.generateCount < 0 ? n / 5 : info.generateCount);
    }

    void FillPools(OrderedDictionary<BlockKey, int> advance, OrderedDictionary<BlockKey, int> uncommon)
    {
        foreach (var (key, count) in uncommon)
        {
            if (VisualOf(key)?.Prototype.Get<ComponentDictionary>() is not { } parts) continue;
            foreach (var effect in parts.effects.Values) ObjectGenerator.Instance.GenerateInAdvance(effect, count);
        }
        foreach (var (key, count) in advance) ObjectGenerator.Instance.GenerateInAdvance(VisualOf(key), count);
    }

    Template? VisualOf(BlockKey key) =>
        BlockDataFactory.BlockIDTypeHash.TryGetValue(key.id ?? "", out var kind) ? objects.blocks.GetValue(kind) : null;
}

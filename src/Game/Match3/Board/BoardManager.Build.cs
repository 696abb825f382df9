/*
 * Turns the data of a level into a board that can be played. Initialize clears what the last board
 * left in the shared fields, then runs the building steps in a fixed order, since later steps read
 * what earlier ones stored: cells go into slots and slotList, blocks are placed in those cells,
 * and generators are attached after the first fill. The blocks themselves are made by CreateBlock.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Building the board of a level: cells, background, starting blocks, first fill, generators.</summary>
public sealed partial class BoardManager
{
    public void Initialize(MapData data)
    {
        StopRoutines();
        // Goes through a copy, so that the list may change while its boosters are despawned.
        foreach (var booster in workingBoosters.ToArray()) booster.Despawn();
        map = data;
        inputHolders.Clear();
        isInputLock = false;
        generators.Clear();
        slots.Clear();
        blocks.Clear();
        firstSlot = null;
        // Has to come before CreateBlocks, whose random fill draws its pieces from these global
        // drops.
        BlockGenerator.SetGlobalDrop(data.globalGenerates);
        ObjectPooling(data.size);
        CreateSlotGroup();
        CreateSlots();
        CreateBackground();
        CreateBlocks();
        CreateBlockGenerator();
        SetClosestGenerator();
        Object.Get<HintAssistant>()?.InitializeEvent();
        Object.Get<ShuffleAssistant>()?.InitalizeEvent();
        workingActivates = [];
        workingBoosters = [];
        leapers.Clear();
    }

    /// <summary>
    /// Makes the parent of the new cells. The old cells live until the end of the frame. They are switched off at once, so that
    /// they drop no blocks and draw no random numbers.
    /// </summary>
    void CreateSlotGroup()
    {
        if (slotGroup.IsAlive())
        {
            slotGroup.Active = false;
            slotGroup.Destroy();
        }
        slotGroup = ObjectGenerator.Instance.GenerateObject(objects.slotGroup, boardParent);
    }

    /// <summary>
    /// Goes from the top row down and from left to right, the order in which GetSlots returns
    /// columns and rows. An empty map entry leaves a hole. The cells are linked in a second pass,
    /// when slots already holds them all.
    /// </summary>
    void CreateSlots()
    {
        for (int y = map.size.Y - 1; y >= 0; y--)
            for (int x = 0; x < map.size.X; x++)
                if (map.slots[x, y] is { Length: > 0 } kind) CreateSlot((x, y), kind);
        slotList = [.. slots.Values];
        foreach (var cell in slotList) cell.connectedSlots = new(cell.index);
    }

    /// <summary>
    /// A position that is already taken keeps its cell. An unknown kind stops the build with an
    /// exception.
    /// </summary>
    void CreateSlot(Int2 pos, string key)
    {
        if (slots.ContainsKey(pos)) return;
        var kind = BlockDataFactory.CreateSlot(key) ?? throw new LevelFormatException($"slots: no cell kind \"{key}\" at {pos}");
        var cell = ObjectGenerator.Instance.GenerateObject<SlotObject>(objects.slotObject, slotGroup)!;
        cell.info = kind;
        cell.resourceObject = ObjectGenerator.Instance.GenerateObject<ResourceObject>(objects.slots[kind.GetType()], cell.Object);
        cell.Initialize(pos);
        kind.Initialize(cell);
        slots[pos] = cell;
        firstSlot ??= cell;
    }

    void CreateBackground()
    {
        slotGroup!.Get<AutoTile>()?.Initialize(map.size, map.difficulty);
        // Shifts the group by half the board's size: with 8 columns and 10 rows, four cells to the
        // left and five down.
        slotGroup.Position = new(-map.size.X * 0.5f * Global.SlotOffset, -map.size.Y * 0.5f * Global.SlotOffset, 0);
    }

    void CreateBlocks()
    {
        var advance = new OrderedDictionary<BlockKey, int>();
        var uncommon = new OrderedDictionary<BlockKey, int>();
        for (int x = 0; x < map.size.X; x++)
            for (int y = 0; y < map.size.Y; y++)
                if (GetSlot((x, y)) is { } cell) CreateStartingBlocks(cell, map.blocks[x, y], advance, uncommon);

        // CreateBlock has already set each shape, but at a time when later cells were still empty.
        // This pass repeats it with all starting blocks in place.
        foreach (var cell in slotList)
            for (int layer = 0; layer < Global.MaxLayerCount; layer++)
                if (cell.Blocks[layer] is { resourceObject: { } visual, info: { } block }) block.SetShape(visual, cell.index);

        FillPools(advance, uncommon);
        CreateBlankRandomizedBlocks();
    }

    /// <summary>
    /// Adds up what the pools need: if two blocks each announce 3 of the same key, advance holds 6
    /// for it. The extra GetNewBlock only serves to read IsCommonBlock and is never placed.
    /// </summary>
    void CreateStartingBlocks(SlotObject cell, SlotsBlockData data,
        OrderedDictionary<BlockKey, int> advance, OrderedDictionary<BlockKey, int> uncommon)
    {
        if (!cell.info.IsFirstBlockCreateSlot)
        {
            cell.RegisterDropTargets();
            return;
        }
        foreach (var key in data.blocks)
        {
            var (later, count) = CreateBlock(cell.index, key, reduceDropInfo: false)?.info?.GenerateAdvanceBlockIdInfo() ?? default;
            if (!later.IsEmpty) advance[later] = advance.GetValueOrDefault(later) + count;
            if (key.GetNewBlock() is { IsCommonBlock: false }) uncommon[key] = uncommon.GetValueOrDefault(key) + 1;
        }
    }

    void CreateBlockGenerator()
    {
        foreach (var info in map.generates)
        {
            if (GetSlot(info.pos) is not { } cell || info.blocks.Count == 0) continue;
            var generator = cell.Object.Add(new BlockGenerator());
            generators.Add(generator);
            generator.Initialize(cell, info);
            cell.generator = generator;
        }
    }

    /// <summary>
    /// Walks down from each generator until the links end or a cell has its own generator. With
    /// generators in rows 8 and 3 of an unbroken column, rows 7 to 4 get the upper one and rows 2
    /// to 0 the lower one.
    /// </summary>
    void SetClosestGenerator()
    {
        foreach (var generator in generators)
            for (var cell = generator.slot.connectedSlots[Direction.Down]; cell is { generator: null }; cell = cell.connectedSlots[Direction.Down])
                cell.closestGenerator = generator;
    }
}

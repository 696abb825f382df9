/*
 * Turns the texts of a stored level into typed lists and grids, all within the constructor. A list
 * entry that can't be read ends it with a LevelFormatException that names the field. Whether kinds
 * exist and goals are unique is checked by LevelCheck, on the finished object. MakeMissions then
 * builds real blocks from the parsed keys.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A level ready to be built and played.</summary>
public sealed class MapData
{
    /// <summary>The longest side that a board may have; far above what fits on a screen.</summary>
    const int LongestSide = 100;

    public int moves, moves_b;
    public Int2 size;
    /// <summary>
    /// Indexed [x, y], with y counted upwards. "" is a hole; null means that the text ended before
    /// this cell.
    /// </summary>
    public string?[,] slots;
    public SlotsBlockData[,] blocks;
    public List<DropInfo> globalGenerates;
    public List<SlotDropInfo> generates;
    public List<MissionInfo> missions;
    public DynamicBalanceInfo dynamicBalances;
    public List<TutorialInfo> tutorials;
    public int difficulty;

    public MapData(GameJsonData data)
    {
        var board = data.board ?? throw new LevelFormatException("board: missing");
        moves = data.moves;
        moves_b = data.moves_b;
        size = (board.width, board.height);
        // A side of 0 passes and leads to empty grids. The upper limit also keeps width times
        // height from overflowing in Grid.
        if (size.X is < 0 or > LongestSide || size.Y is < 0 or > LongestSide)
            throw new LevelFormatException($"board: no board is {size.X} x {size.Y} cells large");
        // Both grids are cut by size, so it must be set first: at height 9, entry 10 lands in (1,
        // 1).
        slots = LevelText.Grid("slots", board.slots, size);
        blocks = ReadBlocks(board);
        globalGenerates = LevelText.Split("globalGenerates", board.globalGenerates, ',', text => new DropInfo(text));
        generates = LevelText.Split("generates", board.generates, ',', text => new SlotDropInfo(text));
        missions = LevelText.Split("missions", data.missions, ',', text => new MissionInfo(text));
        dynamicBalances = new(data.dynamic_balance);
        tutorials = LevelText.Split("tutorials", data.tutorials, '/', text => new TutorialInfo(text));
        difficulty = data.difficulty;
    }

    /// <summary>The goals as they stand before the first move.</summary>
    public IEnumerable<Mission> MakeMissions() => missions.Select(info =>
    {
        // Runs again on each enumeration, so keep a list to hold on to the same missions.
        var block = new BlockKey(info.id, info.parameter).GetNewBlock()!;
        bool isNamed = !string.IsNullOrEmpty(info.parameter);
        // A goal without a parameter may match several keys, so the toughest match is its example,
        // or the goal's own block if none matches.
        return new Mission(block, info.count) { Example = isNamed ? block : ToughestOf(block) ?? block };
    });

    /// <summary>The block with the most hit points among those that count for a goal, on the board or among the drops.</summary>
    Block? ToughestOf(Block goal) => blocks.Cast<SlotsBlockData>().SelectMany(cell => cell.blocks)
        .Concat(globalGenerates.Select(drop => new BlockKey(drop.id, drop.parameter)))
        .Where(goal.IsEqualBlockInMissionInfo).Distinct().Select(key => key.GetNewBlock()).MaxBy(block => block?.level);

    SlotsBlockData[,] ReadBlocks(MapJsonData board)
    {
        var texts = LevelText.Grid("blocks", board.blocks, size);
        var read = new SlotsBlockData[size.X, size.Y];
        // Leaves every cell null, which LevelCheck reports as empty blocks.
        if (texts.Length == 0) return read;
        for (int x = 0; x < size.X; x++)
            for (int y = 0; y < size.Y; y++)
            {
                // An empty entry is a cell without blocks; only a missing one fails.
                var text = texts[x, y] ?? throw new LevelFormatException($"blocks: no entry for ({x}, {y})");
                read[x, y] = LevelText.Read("blocks", text, t => new SlotsBlockData((x, y), t));
            }
        return read;
    }
}

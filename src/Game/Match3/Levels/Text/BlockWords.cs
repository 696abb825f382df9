using System.Text.RegularExpressions;

namespace Module_3Match;

/// <summary>The names of the blocks in level texts: "red", "bomb", "box 3", "booster bag 2".</summary>
static partial class BlockWords
{
    static readonly Dictionary<string, BlockKey> names = new()
    {
        ["red"] = new("N", "R"), ["green"] = new("N", "G"), ["blue"] = new("N", "B"),
        ["yellow"] = new("N", "Y"), ["purple"] = new("N", "P"), ["orange"] = new("N", "O"),
        ["line across"] = new("S1", "H"), ["line upright"] = new("S1", "V"),
        ["missile"] = new("S2"), ["bomb"] = new("S3"), ["colour bomb"] = new("S4"),
        ["empty"] = new("X"),
    };

    static BlockWords()
    {
        foreach (var kind in BlockDataFactory.GetAllTypeBlocks())
            if (!names.Values.Any(key => key.id == kind.BlockID)) names.Add(NameOf(kind.GetType()), new(kind.BlockID));
    }

    /// <summary>The name of a kind, from that of its class: Block_BoosterBag is a "booster bag".</summary>
    static string NameOf(Type kind) => Capital().Replace(kind.Name[(kind.Name.IndexOf('_') + 1)..].Replace("_", ""), " $0").Trim().ToLowerInvariant();

    /// <summary>The name of a block in messages to people, like "Booster bag". It doesn't tell the hit points.</summary>
    public static string NameOf(Block block)
    {
        var key = new BlockKey(block);
        return Capitalised(names.FirstOrDefault(pair => pair.Value == key).Key ?? names.First(pair => pair.Value.id == key.id).Key);
    }

    public static string NameOf(Slot cell) => Capitalised(NameOf(cell.GetType()));

    static string Capitalised(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();

    /// <summary>Finds the kind that has this name. Hit points behind the name aren't understood here.</summary>
    static BlockKey Kind(string words, int line) => names.TryGetValue(words, out var key) ? key
        : throw new LevelTextException(line, $"there is no \"{words}\"; there are {string.Join(", ", names.Keys.Order())}");

    /// <summary>
    /// Reads what a goal counts: a kind without hit points. In "dropable color box R" the colour is only for the goal's picture:
    /// all colours count.
    /// </summary>
    public static BlockKey Goal(string words, int line) =>
        names.ContainsKey(words) || words[(words.LastIndexOf(' ') + 1)..].All(char.IsAsciiDigit) ? Kind(words, line) : new(Block(words, line));

    /// <summary>
    /// Reads a block of the board, like "box 3". Throws if the kind doesn't accept the last word as it is written: the block would
    /// look or count wrong.
    /// </summary>
    public static Block Block(string words, int line)
    {
        int last = words.LastIndexOf(' ');
        var key = last < 0 || names.ContainsKey(words) ? Kind(words, line) : new(Kind(words[..last], line).id, words[(last + 1)..]);
        var block = Read(key, words, line);
        if (block.Parameter != key.parameter) throw new LevelTextException(line, $"\"{words}\" must end as in \"{Example(key.id!)}\"");
        if (block.level < 1) throw new LevelTextException(line, $"\"{words}\" could never be broken");
        return block;
    }

    static string Example(string id) =>
        $"{names.First(pair => pair.Value.id == id).Key} {(BlockDataFactory.TryCreateBlock(id, out var block) ? block.Parameter : "")}".TrimEnd();

    static Block Read(BlockKey key, string words, int line)
    {
        try { return key.GetNewBlock()!; }
        catch (FormatException error) { throw new LevelTextException(line, $"\"{words}\": {error.Message}"); }
    }
}

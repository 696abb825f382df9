using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What stands in a cell: its kind, its blocks from the floor up, and whether new pieces fall in from above it.</summary>
sealed record CellContent(string Kind, List<Block> Blocks, bool IsSource = false);

/// <summary>What each sign of a board picture means. A few signs mean the same in every level.</summary>
sealed class LevelLegend
{
    const string Normal = "N", SpecialArea = "S", Gap = "T";

    readonly Dictionary<char, CellContent> signs = new()
    {
        ['.'] = new(Normal, []),
        [','] = Cell("empty"),
        ['|'] = new(Gap, []),
        ['r'] = Cell("red"), ['g'] = Cell("green"), ['b'] = Cell("blue"), ['y'] = Cell("yellow"), ['p'] = Cell("purple"), ['o'] = Cell("orange"),
    };

    static CellContent Cell(string words) => new(Normal, [BlockWords.Block(words, 0)]);

    public void Add(LevelEntry entry)
    {
        foreach (var (line, text) in entry.Rows)
        {
            var row = text.Trim();
            if (row == "") continue;
            if (row.Length < 3 || row[1] != ' ') throw new LevelTextException(line, "a sign, a space, and what it means");
            if (!signs.TryAdd(row[0], Read(row[2..].Trim(), line))) throw new LevelTextException(line, $"'{row[0]}' has a meaning already");
        }
    }

    public CellContent Read(CellPicture picture, Int2 place) => signs.TryGetValue(picture[place], out var cell) ? cell
        : throw new LevelTextException(picture.LineOf(place), $"the legend doesn't say what '{picture[place]}' means");

    /// <summary>"box 2 on grass 1, source": what lies on top comes first.</summary>
    static CellContent Read(string words, int line)
    {
        var parts = words.Split(',', StringSplitOptions.TrimEntries);
        var cell = new CellContent(Normal, []);
        foreach (var name in parts[0].Split(" on ").Reverse())
            if (name != "piece") cell.Blocks.Add(BlockWords.Block(name.Trim(), line));
        if (cell.Blocks.GroupBy(block => block.Layer).Any(layer => layer.Count() > 1))
            throw new LevelTextException(line, $"\"{parts[0]}\" puts two things in one layer");
        foreach (var part in parts[1..])
            cell = part switch
            {
                "source" => cell with { IsSource = true },
                "special area" => cell with { Kind = SpecialArea },
                _ => throw new LevelTextException(line, $"\"{part}\" is neither \"source\" nor \"special area\""),
            };
        return cell;
    }
}

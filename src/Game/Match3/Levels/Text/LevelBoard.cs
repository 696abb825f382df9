using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The board of a level text: its picture read with its legend.</summary>
sealed class LevelBoard
{
    readonly Dictionary<Int2, CellContent> cells = [];
    readonly HashSet<(Int2 Place, Layer Layer)> covered = [];

    public Int2 Size { get; }

    public LevelBoard(LevelEntry entry, LevelLegend legend)
    {
        var picture = new CellPicture(entry);
        Size = picture.Size;
        foreach (var place in picture.Places)
            if (picture[place] != ' ') cells[place] = legend.Read(picture, place);
        foreach (var place in cells.Keys) Cover(picture, place);
        if (LevelReach.Unreachable(this).FirstOrDefault((-1, -1)) is { X: >= 0 } lost)
            throw new LevelTextException(picture.LineOf(lost), $"no new piece ever falls into column {lost.X + 1} here");
    }

    /// <summary>
    /// Checks a large block and marks its further cells. The picture shows the block in each of its cells, but only the lowest
    /// left one holds it.
    /// </summary>
    void Cover(CellPicture picture, Int2 place)
    {
        foreach (var large in BlocksAt(place).Where(block => block.ShapeCount > 1).ToList())
            foreach (var offset in large.InitialShape)
            {
                if (offset.X < 0 || offset.Y < 0) throw Wrong("goes on to the left or down: only to the right and up is possible");
                var cell = place + offset;
                if (!Has(cell) || !cells[cell].Blocks.Exists(block => BlockKey.ToString(block) == BlockKey.ToString(large))
                    || offset != (0, 0) && !covered.Add((cell, large.Layer)))
                    throw Wrong($"covers {large.ShapeCount} cells, and stands in each");
            }

        LevelTextException Wrong(string what) => new(picture.LineOf(place), $"'{picture[place]}' {what}");
    }

    public bool Has(Int2 place) => cells.ContainsKey(place);

    /// <summary>True for a cell where pieces can stay, false for a gap through which they only fall.</summary>
    public bool IsOpen(Int2 place) => Has(place) && BlockDataFactory.CreateSlot(cells[place].Kind)!.IsBlockLocateable;
    public bool IsGap(Int2 place) => Has(place) && !IsOpen(place);

    /// <summary>The blocks that a cell holds, without large ones that belong to another cell.</summary>
    IEnumerable<Block> BlocksAt(Int2 place) => cells[place].Blocks.Where(block => !covered.Contains((place, block.Layer)));

    /// <summary>New pieces fall into the highest cell of each column, and wherever the legend says so.</summary>
    public IEnumerable<Int2> Sources =>
        from column in cells.Keys.Where(IsOpen).GroupBy(place => place.X)
        let top = column.Max(place => place.Y)
        from place in column
        where place.Y == top || cells[place].IsSource
        select place;

    public MapJsonData ToRecord(LevelDrops drops) => new()
    {
        width = Size.X,
        height = Size.Y,
        slots = Cells(place => cells[place].Kind),
        blocks = Cells(place => string.Join('|', BlocksAt(place).Select(BlockKey.ToString))),
        globalGenerates = drops.Table,
        generates = string.Join(',', Sources.Select(place => $"{place.X}:{place.Y}-{drops.Keys}")),
    };

    string Cells(Func<Int2, string> write) => string.Join(',',
        from x in Enumerable.Range(0, Size.X) from y in Enumerable.Range(0, Size.Y) select Has((x, y)) ? write((x, y)) : "");
}

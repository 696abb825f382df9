using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Rows of signs as the eye sees a board: one sign for each cell, a space between two, holes left blank.</summary>
sealed class CellPicture
{
    readonly List<(int Line, string Signs)> rows = [];

    public Int2 Size { get; }

    public CellPicture(LevelEntry entry)
    {
        if (!entry.Rows.Exists(row => row.Text != "")) throw entry.Wrong($"\"{entry.Keyword}\" needs a picture below it");
        int margin = entry.Rows.Where(row => row.Text != "").Min(row => row.Text.Length - row.Text.TrimStart().Length);
        foreach (var (line, text) in entry.Rows)
        {
            var cells = text == "" ? "" : text[margin..];
            if (cells.Where((sign, i) => i % 2 == 1 && sign != ' ').Any())
                throw new LevelTextException(line, "the signs don't stand in columns: one space between two cells");
            rows.Add((line, string.Concat(cells.Where((_, i) => i % 2 == 0))));
        }
        Size = (rows.Max(row => row.Signs.Length), rows.Count);
    }

    /// <summary>The sign of a cell, counted from the lower left one. A space is a hole.</summary>
    public char this[Int2 place] => Row(place) is var (_, signs) && place.X >= 0 && place.X < signs.Length ? signs[place.X] : ' ';

    public int LineOf(Int2 place) => Row(place).Line;

    /// <summary>Every place, up each column, from the left one to the right one.</summary>
    public IEnumerable<Int2> Places =>
        from x in Enumerable.Range(0, Size.X) from y in Enumerable.Range(0, Size.Y) select new Int2(x, y);

    (int Line, string Signs) Row(Int2 place) => place.Y >= 0 && place.Y < Size.Y ? rows[Size.Y - 1 - place.Y] : (0, "");
}

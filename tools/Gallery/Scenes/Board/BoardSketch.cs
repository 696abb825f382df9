/*
 * Turns rows of letters into the comma-separated strings of a level record. Record passes each
 * letter through Block for the block layer and through a shorter switch for the slots, then gives
 * the columns their sources of new pieces. Letters that Block does not list become pieces of that
 * letter.
 */
using Module_3Match;

namespace Velmorra.Gallery;

/// <summary>Builds a level from rows of letters, for a look at a board.</summary>
static class BoardSketch
{
    public static GameJsonData Record(string[] rows, string missions = "N:R:20,N:B:20,O1::6", int difficulty = 0, int moves = 24, bool fallsFromTopRow = false)
    {
        int width = rows[0].Length, height = rows.Length;
        // Lists the cells column by column, each from the bottom up, so cell (x, y) is entry x *
        // height + y. Scenes that replace single entries count on this order. A row shorter than
        // the first one throws here.
        string Cells(Func<char, string> cell) =>
            string.Join(',', from x in Enumerable.Range(0, width) from y in Enumerable.Range(0, height) select cell(rows[height - 1 - y][x]));
        // Top gives -1 for a column of only spaces and T, which therefore gets no source. With
        // fallsFromTopRow, a column gets one just if its top row is open.
        var sources =
            from x in Enumerable.Range(0, width)
            let y = Top(x)
            where fallsFromTopRow ? y == height - 1 : y >= 0
            select $"{x}:{y}-N:R-N:G-N:B-N:Y-N:P";
        return new()
        {
            id = 1,
            moves = moves,
            missions = missions,
            difficulty = difficulty,
            board = new()
            {
                width = width,
                height = height,
                slots = Cells(c => c switch { ' ' => "", 'T' => "T", 'S' => "S", _ => "N" }),
                blocks = Cells(Block),
                globalGenerates = "N:R:10:-1:1,N:G:10:-1:1,N:B:10:-1:1,N:Y:10:-1:1,N:P:10:-1:1,N:O:4:-1:1",
                generates = string.Join(',', sources),
            },
        };

        int Top(int x) => Enumerable.Range(0, height).LastOrDefault(y => rows[height - 1 - y][x] is not (' ' or 'T'), -1);
    }

    /// <summary>The block a letter stands for.</summary>
    public static string Block(char c) => c switch
    {
        ' ' or 'T' or 'S' or '?' => "",
        '.' => "X:",
        >= '1' and <= '4' => $"O1:{c}",
        '-' => "S1:H",
        '|' => "S1:V",
        'm' => "S2:",
        'b' => "S3:",
        'w' => "S4:",
        'v' => "O9:2",
        'f' => "O21:3",
        't' => "O33:2",
        'g' => "O44:",
        's' => "O37:",
        'a' => "O26:3",
        'h' => "O29:",
        ',' => "F1:2",
        ';' => "F1:1",
        'M' => "F3:2",
        '~' => "F2:",
        _ => $"N:{c}",
    };
}

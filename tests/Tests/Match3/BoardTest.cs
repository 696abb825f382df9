using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Tests.Match3;

/// <summary>A level played without a window, frame by frame.</summary>
public abstract class BoardTest : GameTest
{
    protected static InGameManager Level => InGameManager.Instance;
    protected static BoardManager Board => BoardManager.Instance;

    /// <summary>Starts a board written as rows from the top: a letter is a piece, a small one a piece on paint, "." an empty cell, " " a hole.</summary>
    protected static void Play(string[] rows, string missions = "N:O:99", int moves = 20, int seed = 1, bool refill = false, string drops = "RGBYP", string tutorials = "")
    {
        int width = rows.Max(row => row.Length), height = rows.Length;
        string Cells(Func<char, string> cell) => string.Join(',',
            from x in Enumerable.Range(0, width) from y in Enumerable.Range(0, height) let row = rows[height - 1 - y] select cell(x < row.Length ? row[x] : ' '));
        var record = new GameJsonData
        {
            id = 1,
            moves = moves,
            missions = missions,
            tutorials = tutorials,
            board = new()
            {
                width = width,
                height = height,
                slots = Cells(c => c switch { ' ' => "", 'T' => "T", _ => "N" }),
                blocks = Cells(Block),
                globalGenerates = string.Join(',', drops.Select(c => $"N:{c}:10:-1:1")),
                generates = refill ? string.Join(',', Enumerable.Range(0, width).Select(x => $"{x}:{height - 1}-" + string.Join('-', drops.Select(c => $"N:{c}")))) : "",
            },
        };
        Start(record, seed);
    }

    static string Block(char c) => c switch
    {
        ' ' or 'T' or '?' => "",
        '.' => "X:",
        '#' => "O1:1",
        '%' => "O1:3",
        '-' => "S1:H",
        '|' => "S1:V",
        '2' => "S2:",
        '3' => "S3:",
        '4' => "S4:",
        ',' => "F1:2",
        ';' => "F3:1",
        '~' => "F2:",
        >= 'a' and <= 'z' => $"F2:|N:{char.ToUpperInvariant(c)}",
        _ => $"N:{c}",
    };

    protected static void Start(GameJsonData record, int seed)
    {
        Enter(BoardScene.Build(new InGameManager()));
        Level.InitializeGame(record.ConvertToData(), seed);
        Level.SwapAssistant!.isBoardInitialized = true;
    }

    protected static SlotObject Cell(int x, int y) => Board.GetSlot((x, y))!;

    protected static void Swap(int x, int y, int toX, int toY) => Board.Run(Level.SwapAssistant!.Swap(Cell(x, y), Cell(toX, toY)));

    /// <summary>Steps frames until nothing moves any more.</summary>
    protected static void Settle(int mostFrames = 1200)
    {
        for (int i = 0; i < mostFrames; i++)
        {
            GameLoop.Step();
            if (i > 40 && Board.workingActivates.Count == 0 && Board.IsBoardStable()) return;
        }
        throw new TimeoutException("The board never came to rest:\n" + Picture());
    }

    /// <summary>The pieces as rows from the top.</summary>
    protected static string Picture() => string.Join('\n', Rows());

    protected static string[] Rows() =>
    [
        .. from y in Enumerable.Range(0, Board.map.size.Y).Reverse()
           select string.Concat(from x in Enumerable.Range(0, Board.map.size.X) select Letter(Board.GetSlot((x, y)))),
    ];

    static string Letter(SlotObject? cell) => cell == null ? " " : cell.Blocks[Layer.Block]?.info switch
    {
        null => cell.info.IsTransparent ? "T" : ".",
        Block_Normal piece => piece.Parameter,
        Block_4x1 line => line.type == Block_4x1.Type.H ? "-" : "|",
        Block_Box box => box.level > 1 ? "%" : "#",
        var other => other.BlockID[1..],
    };
}

using System.Numerics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>The base of tests that play a level, frame by frame and without a window.</summary>
public abstract class BoardTest : GameTest
{
    protected static InGameManager Level => InGameManager.Instance;
    protected static BoardManager Board => BoardManager.Instance;

    /// <summary>
    /// Starts a board written as rows from the top. R, G, B, Y, P and O are pieces, and small letters are pieces on paint. "." is an
    /// empty cell, "?" a random piece, and " " a hole. <see cref="Block"/> knows the other signs, among them more capital letters.
    /// </summary>
    protected static void Play(string[] rows, string missions = "N:O:99", int moves = 20, int seed = 1, bool refill = false, string tutorials = "")
    {
        const string colours = "RGBYP";
        int width = rows.Max(row => row.Length), height = rows.Length;
        var signs = from x in Enumerable.Range(0, width) from row in rows.Reverse() select x < row.Length ? row[x] : ' ';
        var pieces = colours.Select(c => $"N:{c}");
        var sources = refill ? Enumerable.Range(0, width).Select(x => $"{x}:{height - 1}-{string.Join('-', pieces)}") : [];
        Start(new()
        {
            id = 1,
            moves = moves,
            missions = missions,
            tutorials = tutorials,
            board = new()
            {
                width = width,
                height = height,
                slots = string.Join(',', signs.Select(sign => sign switch { ' ' => "", 'T' => "T", _ => "N" })),
                blocks = string.Join(',', signs.Select(Block)),
                globalGenerates = string.Join(',', pieces.Select(piece => $"{piece}:10:-1:1")),
                generates = string.Join(',', sources),
            },
        }, seed);
    }

    /// <summary>Starts a board written as a level record has it: its cells run up each column.</summary>
    protected static void PlayRecord(int width, int height, string blocks,
        string drops = "N:R:1:-1:1", string generators = "", string missions = "N:O:9") =>
        Start(new()
        {
            id = 1,
            moves = 5,
            missions = missions,
            board = new()
            {
                width = width,
                height = height,
                slots = string.Join(',', Enumerable.Repeat("N", width * height)),
                blocks = blocks,
                globalGenerates = drops,
                generates = generators,
            },
        });

    protected static string Block(char c) => c switch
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
        '1' => "O19:",
        'S' => "O16:",
        '`' => "O6:",
        'I' => "O42:3",
        '{' => "O25:6",
        '}' => "O35:U-R-3",
        'A' => "O22:4",
        'D' => "O34:2",
        'E' => "O33:1",
        'H' => "O40:4",
        'J' => "O32:1",
        'K' => "O36:5",
        'Q' => "O14:2",
        'U' => "O45:3",
        'V' => "V1:",
        'W' => "V3:",
        'X' => "O17:2",
        'Z' => "V2:3_3_R_4",
        ',' => "F1:2",
        ';' => "F3:1",
        '~' => "F2:",
        '5' => "O43:4",
        '6' => "O24:RGYB",
        '7' => "O23:RGYB",
        '8' => "O8:RGBY",
        '9' => "O18:1",
        '0' => "O18:2",
        '!' => "O5:5",
        '=' => "O11:4",
        '&' => "O27:O",
        '*' => "O38:3",
        '^' => "O41:4",
        '+' => "O4:",
        '/' => "O3:",
        '\\' => "O30:",
        '[' => "O31:",
        'C' => "O12:",
        'F' => "O29:",
        '>' => "O15:",
        'M' => "O7:2",
        '<' => "O47:2",
        'L' => "O13:U_2",
        '(' => "O2:R2",
        ')' => "O46:B2",
        '@' => "O28:G",
        '$' => "O20:Y2",
        '_' => "O20:B1",
        >= 'a' and <= 'z' => $"F2:|N:{char.ToUpperInvariant(c)}",
        _ => $"N:{c}",
    };

    protected static void Start(GameJsonData record, int seed = 1)
    {
        Enter(BoardScene.Build(new InGameManager()));
        Level.InitializeGame(record.ConvertToData(), seed);
        Level.SwapAssistant!.isBoardInitialized = true;
    }

    protected static SlotObject Cell(int x, int y) => Board.GetSlot((x, y))!;

    /// <summary>What stands in a cell on the layer of the pieces.</summary>
    protected static BlockObject Piece(int x, int y) => Cell(x, y).Blocks[Layer.Block]!;

    /// <summary>
    /// Replaces a piece by a new one that reuses the same pooled object. Code that still refers to the old piece would then act on
    /// the new one.
    /// </summary>
    protected static BlockObject Replace(int x, int y, string key)
    {
        var (gone, pool) = (Piece(x, y), ObjectGenerator.Instance);
        gone.OnDespawn();
        while (pool.GenerateObject(Board.objects.blockObject, null) != gone.Object) { }
        pool.UnActiveObject(gone.Object);
        var placed = Board.CreateBlock((x, y), BlockKey.Parse(key))!;
        Assert.Same(gone, placed);
        return placed;
    }

    protected static void Swap(int x, int y, int toX, int toY) => Board.Run(Level.SwapAssistant!.Swap(Cell(x, y), Cell(toX, toY)));

    /// <summary>Presses a cell, moves over others, and lets go at the last; over the same cell it is a tap.</summary>
    protected static void Drag((int X, int Y) from, params (int X, int Y)[] over)
    {
        var place = ScreenPlace(from);
        InputQueue.Press(place.X, place.Y);
        Frames(1);
        foreach (var cell in over)
        {
            place = ScreenPlace(cell);
            InputQueue.MoveTo(place.X, place.Y);
            Frames(1);
        }
        InputQueue.Release(place.X, place.Y);
        Frames(1);
    }

    /// <summary>Like a drag, but all within one frame.</summary>
    protected static void Flick((int X, int Y) from, params (int X, int Y)[] over)
    {
        var place = ScreenPlace(from);
        InputQueue.Press(place.X, place.Y);
        foreach (var cell in over)
        {
            place = ScreenPlace(cell);
            InputQueue.MoveTo(place.X, place.Y);
        }
        InputQueue.Release(place.X, place.Y);
        Frames(2);
    }

    static Vector2 ScreenPlace((int X, int Y) cell) =>
        Level.CameraAssistant!.MainCam.WorldToScreen(Cell(cell.X, cell.Y).Object.World.Translation);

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

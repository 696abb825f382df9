using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>Every special piece and every pair at work, on a board with boxes, grass and paint.</summary>
static class SpecialScenes
{
    static readonly string[] rows = ["?????????", "?????????", "??22?????", "?????????", "?????????", ",,,,?????", ",,,,?~~??", "?????????", "111???111"];

    /// <summary>The pieces to set off, as letters of <see cref="BoardSketch"/>. One alone is tapped, two are swapped.</summary>
    static readonly (string Name, string Pieces)[] all =
    [
        ("row", "-"), ("column", "|"), ("missile", "m"), ("bomb", "b"), ("rainbow", "w"),
        ("row-column", "-|"), ("missile-missile", "mm"), ("missile-row", "m-"), ("missile-bomb", "mb"), ("bomb-bomb", "bb"), ("bomb-row", "b-"),
        ("rainbow-piece", "wR"), ("rainbow-row", "w-"), ("rainbow-missile", "wm"), ("rainbow-bomb", "wb"), ("rainbow-rainbow", "ww"),
    ];

    public static readonly GalleryScene[] Scenes =
    [
        new("special/buttons", Choice) { After = 1.5f },
        .. all.Select(one => new GalleryScene("special/" + one.Name, () => Played(one.Pieces)) { After = 2.2f }),
    ];

    /// <summary>A board with a button for each special piece and pair, to set them off by hand.</summary>
    static SceneObject Choice()
    {
        var root = Level(rows);
        root.Children.Add(SpecialButtons.Build(all.Select(one => one.Pieces)));
        return root;
    }

    static SceneObject Played(string pieces)
    {
        var board = (string[])rows.Clone();
        board[4] = board[4].Remove(4, pieces.Length).Insert(4, pieces);
        var root = Level(board);
        root.Components.Add(new BoardMove((4, 4), pieces.Length > 1 ? (5, 4) : null));
        return root;
    }

    static SceneObject Level(string[] board)
    {
        var root = new SceneObject();
        SampleLevel.Build(root, 3, BoardSketch.Record(board, "O1::8,F1::8,N:B:30", moves: 99));
        return root;
    }
}

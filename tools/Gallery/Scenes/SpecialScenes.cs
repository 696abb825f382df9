using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>Every special piece and every pair at work, on a board with boxes, grass and paint.</summary>
static class SpecialScenes
{
    static readonly string[] rows = ["?????????", "?????????", "??22?????", "?????????", "?????????", ",,,,?????", ",,,,?~~??", "?????????", "111???111"];

    /// <summary>A letter alone is tapped; of two, the first is dragged onto the second.</summary>
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { ("row", "-"), ("column", "|"), ("missile", "m"), ("bomb", "b"), ("rainbow", "w") }.Select(one => Make(one.Item1, one.Item2)),
        .. new[]
        {
            ("row-column", "-|"), ("missile-missile", "mm"), ("missile-row", "m-"), ("missile-bomb", "mb"), ("bomb-bomb", "bb"), ("bomb-row", "b-"),
            ("rainbow-piece", "wR"), ("rainbow-row", "w-"), ("rainbow-missile", "wm"), ("rainbow-bomb", "wb"), ("rainbow-rainbow", "ww"),
        }.Select(pair => Make(pair.Item1, pair.Item2)),
    ];

    static GalleryScene Make(string name, string pieces) => new("special/" + name, () => Build(pieces)) { After = 2.2f };

    static SceneObject Build(string pieces)
    {
        var board = (string[])rows.Clone();
        board[4] = board[4].Remove(4, pieces.Length).Insert(4, pieces);
        var root = new SceneObject { Components = { new BoardMove((4, 4), pieces.Length > 1 ? (5, 4) : null) } };
        LevelScene.Build(root, 3, BoardSketch.Record(board, "O1::8,F1::8,N:B:30"));
        return root;
    }
}

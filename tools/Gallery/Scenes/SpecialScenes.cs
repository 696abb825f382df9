using Module_3Match;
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
        var root = new SceneObject { Components = { new Player(pieces.Length > 1) } };
        LevelScene.Build(root, 3, BoardSketch.Record(board, "O1::8,F1::8,N:B:30"));
        return root;
    }

    /// <summary>Makes the move as soon as the board is open, and again after a while for whoever watches.</summary>
    sealed class Player(bool swaps) : Component, IStart
    {
        public void Start() => Run(Play());

        IEnumerator<Wait> Play()
        {
            yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
            yield return Wait.Seconds(0.5f);
            var from = BoardManager.Instance.GetSlot((4, 4))!;
            if (swaps) BoardManager.Instance.Run(InGameManager.Instance.SwapAssistant!.Swap(from, BoardManager.Instance.GetSlot((5, 4))!));
            else from.info.OnClick();
        }
    }
}

using Module_3Match;
using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>A small level for each thing that stands in the way, which is hit again and again until it is gone.</summary>
static class BlockerScenes
{
    /// <summary>Whole, as levels write them.</summary>
    static readonly string[] kinds =
    [
        "O1:4", "O9:3", "O21:3", "O26:3", "O33:3", "O37:", "O44:",
        "O8:RGBY",
        "F1:2", "F3:2",
    ];

    public static readonly GalleryScene[] Scenes = [.. kinds.Select(kind => new GalleryScene($"blockers/{kind.Split(':')[0]}", () => Room(kind)) { After = 2 })];

    static SceneObject Room(string kind)
    {
        var record = BoardSketch.Record(["??????", "??????", "??????", "??????", "??????", "??????"], "N:R:90");
        var cells = record.board!.blocks!.Split(',');
        cells[2 * 6 + 2] = kind;
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject { Components = { new Beating((2, 2)) } };
        LevelScene.Build(root, 1, record);
        return root;
    }

    /// <summary>One hit a second, as a booster gives it.</summary>
    sealed class Beating(Int2 at) : Component, IStart
    {
        public void Start() => Run(Beat());

        IEnumerator<Wait> Beat()
        {
            yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
            while (true)
            {
                yield return Wait.Seconds(1);
                BoardManager.Instance.GetSlot(at)?.info.OnCrush(new(null, specialCrush: true));
            }
        }
    }
}

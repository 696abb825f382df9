/*
 * Shows curtains and mowers on boards that LevelScene builds. Room and Mowers both start from an
 * empty sketch, replace single entries of its block list and join the list again before the level
 * is built. Gathering then crushes pieces in steady rounds, which is what makes the blocks react.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>No hit opens a curtain: here the pieces of its colour are crushed wherever they are.</summary>
static class CurtainScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("blockers/V2", () => Room(7, 8, ((1, 2), "5_4_R_8"))) { After = 3 },
        new("blockers/O35", Mowers) { After = 3 },
        new("blockers/V2-sizes", () => Room(10, 11, ((0, 0), "4_11_B_40"), ((5, 0), "5_7_G_12"), ((6, 8), "3_3_P_150"))) { After = 3 },
    ];

    static SceneObject Room(int width, int height, params (Int2 Place, string Curtain)[] curtains)
    {
        var record = BoardSketch.Record([.. Enumerable.Repeat(new string('?', width), height)], $"V2::{curtains.Length},N:B:90");
        var cells = record.board!.blocks!.Split(',');
        // Entries run up each column in turn, so the factor is the height: on the board 11 rows
        // high, (5, 0) is entry 55.
        foreach (var (place, curtain) in curtains) cells[place.X * height + place.Y] = $"V2:{curtain}";
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject { Components = { new Gathering() } };
        LevelScene.Build(root, 1, record);
        return root;
    }

    static SceneObject Mowers()
    {
        // The 4 in the missions is the number of mowers placed below, and the 7 is both width and
        // height, so each has to change along with its partners.
        var record = BoardSketch.Record([.. Enumerable.Repeat("???????", 7)], "O35::4,N:B:90");
        var cells = record.board!.blocks!.Split(',');
        foreach (var (place, mower) in new (Int2, string)[] { ((1, 0), "U-R-3"), ((5, 6), "D-B-4"), ((6, 2), "L-R-5"), ((0, 4), "R-G-9") })
            cells[place.X * 7 + place.Y] = $"O35:{mower}";
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject { Components = { new Gathering() } };
        LevelScene.Build(root, 1, record);
        return root;
    }

    sealed class Gathering : Component, IStart
    {
        public void Start() => Run(Gather());

        IEnumerator<Wait> Gather()
        {
            // SwapAssistant may still be null at first; comparing with true counts that as not
            // ready, so the wait goes on instead of failing.
            yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
            while (true)
            {
                yield return Wait.Seconds(0.8f);
                // The sort keeps the board's order among equals: with two R pieces left, a round
                // takes both and then the first two of the others.
                foreach (var piece in BoardManager.Instance.GetBlocks(new("N"), isSearchableCheck: true).OrderBy(piece => piece.info!.Parameter != "R").Take(4).ToArray())
                    piece.slot!.info.OnCrush(new(null, nearCrush: false));
            }
        }
    }
}

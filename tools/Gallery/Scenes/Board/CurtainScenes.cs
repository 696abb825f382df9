/*
 * Shows large blocks that count down as pieces of their colour are crushed. Room starts from an
 * empty sketch, writes the blocks into its cell list and adds Gathering, which crushes four pieces
 * every 0.8 seconds once the board is ready.
 */
using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>Curtains and mowers. They react to no hit, only to pieces of their colour, which are crushed here all over the board.</summary>
static class CurtainScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("blockers/V2", () => Room("V2", 7, 8, ((1, 2), "5_4_R_8"))) { After = 3 },
        new("blockers/O35", () => Room("O35", 7, 7, ((1, 0), "U-R-3"), ((5, 6), "D-B-4"), ((6, 2), "L-R-5"), ((0, 4), "R-G-9"))) { After = 3 },
        new("blockers/V2-sizes", () => Room("V2", 10, 11, ((0, 0), "4_11_B_40"), ((5, 0), "5_7_G_12"), ((6, 8), "3_3_P_150"))) { After = 3 },
    ];

    static SceneObject Room(string id, int width, int height, params (Int2 Place, string Parameter)[] blocks)
    {
        var record = BoardSketch.Record([.. Enumerable.Repeat(new string('?', width), height)], $"{id}::{blocks.Length},N:B:90");
        var cells = record.board!.blocks!.Split(',');
        // The index follows the column order of BoardSketch: on the board of 7 by 7, (5, 6) is
        // entry 5 * 7 + 6 = 41.
        foreach (var (place, parameter) in blocks) cells[place.X * height + place.Y] = $"{id}:{parameter}";
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject { Components = { new Gathering() } };
        SampleLevel.Build(root, 1, record);
        return root;
    }

    sealed class Gathering : Component, IStart
    {
        public void Start() => Run(Gather());

        IEnumerator<Wait> Gather()
        {
            yield return SampleLevel.Ready;
            while (true)
            {
                yield return Wait.Seconds(0.8f);
                // False sorts before true, so R pieces go first and others fill up the four.
                // ToArray settles the choice before the first crush changes the board.
                foreach (var piece in BoardManager.Instance.GetBlocks(new("N"), isSearchableCheck: true)
                        .OrderBy(piece => piece.info!.Parameter != "R").Take(4).ToArray())
                    piece.slot!.info.OnCrush(new(null, nearCrush: false));
            }
        }
    }
}

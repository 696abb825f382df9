/*
 * Shows a fuel bomb amid five fuel tanks. Room edits the sketched cells before the level is built,
 * and Bursting then sets off one tank a second until none is left.
 */
using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>A fuel bomb. No hit wears it down, only bursting fuel tanks, of which one bursts here every second.</summary>
static class FuelBombScenes
{
    public static readonly GalleryScene[] Scenes = [new("blockers/O34", Room) { After = 3 }];

    static SceneObject Room()
    {
        var record = BoardSketch.Record(["??????", "?t??t?", "??????", "??????", "??t???", "t????t"], "O34::1");
        // Lowers each tank from 2 to 1, then puts the bomb at entry 14, which is cell (2, 2) on a
        // board six rows high.
        record.board!.blocks = string.Join(',', record.board.blocks!.Replace("O33:2", "O33:1").Split(',').Select((cell, i) => i == 2 * 6 + 2 ? "O34:5" : cell));
        var root = new SceneObject { Components = { new Bursting() } };
        SampleLevel.Build(root, 1, record);
        return root;
    }

    sealed class Bursting : Component, IStart
    {
        public void Start() => Run(Burst());

        IEnumerator<Wait> Burst()
        {
            yield return SampleLevel.Ready;
            while (true)
            {
                yield return Wait.Seconds(1);
                BoardManager.Instance.GetBlocks(new("O33"), isSearchableCheck: true).FirstOrDefault()?.slot?.info.OnCrush(new(null, specialCrush: true));
            }
        }
    }
}

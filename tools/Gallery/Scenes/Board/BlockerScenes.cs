using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>Shows each blocker in a small level, where it is hit again and again until it is gone.</summary>
static class BlockerScenes
{
    /// <summary>
    /// The blockers with all their hit points, as levels write them. Several in one text belong together and stand in rows of four; a
    /// second space leaves a cell free.
    /// </summary>
    static readonly string[] kinds =
    [
        "O1:4", "O9:3", "O21:3", "O26:3", "O33:3", "O37:", "O44:",
        "O8:RGBY", "O43:4", "O24:RGYB", "O23:RGYB", "O18:1 O18:1 O18:1 O18:2 O18:1 O18:1  O18:2 O18:3  O18:1",
        "O41:11", "O5:5", "O38:11", "O27:O", "O11:4",
        "O4:", "O7:3", "O12:", "O13:R_3", "O15:", "O29:", "O47:2",
        "O2:R2", "O20:B2", "O28:G", "O46:Y2",
        "F1:2", "F3:2",
        "O17:2", "V1: V1: V1:  V1: V1:  V1: V1: V1: V1:  V1:", "V3: V3: V3:  V3: V3:  V3: V3: V3: V3:  V3:",
        "O19:", "O16:", "O6:", "O42:3", "O25:6",
        "O14:3", "O22:4", "O32:3", "O36:5", "O40:4", "O45:3",
        "O31:",
    ];

    /// <summary>Blockers that no hit breaks. Each comes with the cell that is hit instead, to show what the blocker does.</summary>
    static readonly (string Kind, Func<SlotObject?> Next)[] lives =
    [
        ("O3:", () => First("O3:")?.connectedSlots[Direction.Down]),
        ("O30:   O29:", () => First("O29:")),
    ];

    public static readonly GalleryScene[] Scenes =
    [
        .. kinds.Select(kind => Scene(kind)),
        .. lives.Select(life => Scene(life.Kind, life.Next)),
    ];

    static GalleryScene Scene(string kind, Func<SlotObject?>? next = null) => new($"blockers/{kind.Split(':')[0]}", () => Room(kind, next)) { After = 2 };

    static SlotObject? First(string key) => BoardManager.Instance.GetBlocks(BlockKey.Parse(key), isSearchableCheck: false).FirstOrDefault()?.slot;

    static SceneObject Room(string kind, Func<SlotObject?>? next)
    {
        string goal = kind == "O42:3" ? "N:O:9" : kind.Split(' ')[^1].Split(':')[0] + "::9";
        var record = BoardSketch.Record(["??????", "??????", "??????", "??????", "??????", "??????"], $"{goal},N:R:90");
        var cells = record.board!.blocks!.Split(',');
        var blocks = kind.Split(' ');
        var places = blocks.Length == 1 ? [(2, 2)] : blocks.Select((_, i) => new Int2(1 + i % 4, 3 - i / 4)).ToArray();
        for (int i = 0; i < blocks.Length; i++) cells[places[i].X * 6 + places[i].Y] = blocks[i];
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject { Components = { new Beating(places, next) } };
        SampleLevel.Build(root, 1, record);
        return root;
    }

    /// <summary>Hits the places one after the other, as a booster would: one hit a second.</summary>
    sealed class Beating(Int2[] places, Func<SlotObject?>? next) : Component, IStart
    {
        public void Start() => Run(Beat());

        IEnumerator<Wait> Beat()
        {
            yield return SampleLevel.Ready;
            for (int i = 0; ; i++)
            {
                yield return Wait.Seconds(1);
                (next == null ? BoardManager.Instance.GetSlot(places[i % places.Length]) : next())?.info.OnCrush(new(null, specialCrush: true));
            }
        }
    }
}

/*
 * Shows the level editor with a real level in it: in each of its modes, in play, played by the
 * script, and with its board refilled with all kinds of blocks. Editor loads the level, builds the
 * editor around it and lets the scene's action loose one frame later.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Gallery;

/// <summary>The level editor; to be looked at in a wide picture: --size 1920x1080.</summary>
static class MaptoolScenes
{
    /// <summary>A level with a lesson, boxes and special pieces.</summary>
    const int Shown = 17;

    public static readonly GalleryScene[] Scenes =
    [
        new("maptool/kinds", () => Editor(manager => PutAll(manager.board))),
        new("maptool/play", () => Editor(manager => manager.SetActiveInGame(true))) { After = 2 },
        new("maptool/scripted player", () => Editor(manager =>
        {
            // Switched on before play starts, so that the script plays from the beginning.
            manager.aiOnOffToggle.IsSelected = true;
            manager.SetActiveInGame(true);
        })) { After = 2 },
        .. new[] { ControlMode.SlotControl, ControlMode.BlockControl, ControlMode.GeneratorControl,
                ControlMode.GoalControl, ControlMode.DynamicBalanceControl, ControlMode.TutorialControl }
            .Select(mode => new GalleryScene($"maptool/{mode}", () => Editor(manager => manager.modeControlToggles[mode].Click()))),
    ];

    static SceneObject Editor(Action<MaptoolManager> act)
    {
        Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
        var sample = MapDataLoader.Load(Shown)!;
        // Renumbered to 1, as it is the only level in the list that the editor gets.
        sample.id = 1;
        var editor = MaptoolScene.Build([sample]);
        editor.Components.Add(new Acting(_ => Fill()));
        return editor;

        IEnumerator<Wait> Fill()
        {
            yield return Wait.NextFrame;
            act(editor.Get<MaptoolManager>()!);
        }
    }

    /// <summary>Every kind of block on a board that is just large enough, with a mark of each sort.</summary>
    static void PutAll(MaptoolBoard board)
    {
        board.ChangeWidth(10);
        board.ChangeHeight(13);
        var cells = BlockDataFactory.GetAllTypeSlots();
        // Cells are of the first type, except in row 12 from x = 4 on, where the second and third
        // take turns: x = 4 gives index 1, x = 5 gives index 2.
        for (int x = 0; x < 10; x++)
            for (int y = 0; y < 13; y++) board.CreateSlot(x, y, cells[y == 12 && x > 3 ? 1 + x % 2 : 0]);
        // Blocks with the largest shapes go first, while there is still room for them. Any tries
        // the 130 cells row by row, such as i = 23 for (3,2), and stops at the first where
        // SetBlock succeeds; a kind that fits nowhere is left out.
        foreach (var kind in BlockDataFactory.GetAllTypeBlocks().OrderByDescending(kind => kind.ShapeCount))
            _ = Enumerable.Range(0, 130).Any(i => board.SetBlock(i % 10, i / 10, kind) != null);
        board.CreateDrop(0, 12);
        board.CreateDrop(1, 12);
        board.InitTutorial([(2, 11), (2, 12)], (2, 12));
    }
}

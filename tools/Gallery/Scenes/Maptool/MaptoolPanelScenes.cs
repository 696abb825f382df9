/*
 * Shows the level editor with one of its panels open and filled. Tab builds an editor without any
 * levels, waits a frame, selects the wanted mode and then hands the editor to the scene's action.
 * The actions work through the editor's own methods and clicks, and create a slot before they put
 * a block or a drop on it.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Gallery;

/// <summary>The level editor's panels at work; to be looked at in a wide picture: --size 1920x1080.</summary>
static class MaptoolPanelScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("maptool/cells", () => Tab(ControlMode.SlotControl, editor => editor.slotSelectPanel.GetDown<MaptoolSlotSelect>()!.Click())),
        new("maptool/blocks", () => Tab(ControlMode.BlockControl, editor => Pick(editor.blockSelectPanel, "O8"))),
        new("maptool/drops", () => Tab(ControlMode.GeneratorControl, Drops)),
        new("maptool/sources", () => Tab(ControlMode.GeneratorControl, editor => editor.blockGeneratorPanel.CreateRateInfo(new Block_Normal(), 10, -1, true))),
        new("maptool/goals", () => Tab(ControlMode.GoalControl, Goals)),
        new("maptool/check", () => Tab(ControlMode.GoalControl, editor =>
            editor.popupPanel.Show_ValidateChecker("Block_Box : 미션 개수가 맞지 않음\nFloor_Grass : 미션 개수가 맞지 않음\n"))),
        new("maptool/tester", () => Tab(ControlMode.GoalControl, editor => editor.popupPanel.Show_AutoTester())),
        new("maptool/lesson", () => Tab(ControlMode.TutorialControl, Lesson)),
    ];

    static void Lesson(MaptoolManager editor)
    {
        // Fills five columns and three rows. Neighbours differ by one in x + y and so never share
        // a colour: (0,3) gets colour 3, (1,3) gets 4 and (2,3) gets 0.
        for (int x = 0; x < 5; x++)
            for (int y = 3; y < 6; y++)
            {
                editor.board.CreateSlot(x, y, new Slot_Normal());
                editor.board.SetBlock(x, y, new Block_Normal { color = (BlockColor)((x + y) % 5) });
            }
        editor.tutorialPanel.InitLists([new("2,3:2,4:1,4-2,3-U-MatchRow-0.8"), new("2,4-2,4-N-FireLine-1"), new("-0,0-X-JoinSpecials-0")]);
    }

    static void Goals(MaptoolManager editor)
    {
        // Puts boxes of levels 1 to 4 side by side, one level per column.
        for (int x = 0; x < 4; x++)
        {
            editor.board.CreateSlot(x, 4, new Slot_Normal());
            editor.board.SetBlock(x, 4, new Block_Box { level = x + 1 });
        }
        foreach (var (key, count) in new[] { ("O1:1", -1), ("N:R", 30), ("O8:RGBY", 8) })
            editor.blockMissionPanel.CreateMission(BlockKey.Parse(key).GetNewBlock()!, count);
        // The block must be picked before the click on "Add". That button is found through its
        // label, whose parent has to be the Button itself.
        Pick(editor.blockMissionPanel.GetDown<MaptoolBlockSelectPanel>()!, "O3");
        ((Button)editor.blockMissionPanel.GetAll<Label>().First(label => label.Text == "Add").Parent!).Click();
    }

    static void Drops(MaptoolManager editor)
    {
        editor.board.CreateSlot(3, 8, new Slot_Normal());
        editor.board.CreateDrop(3, 8);
        var panel = editor.blockGeneratorPanel;
        // Keys that start with N get rate 10, -1 and true, the others 2, 5 and false: "N:R" gives
        // 10, -1, true and "O47:2" gives 2, 5, false.
        foreach (string key in new[] { "N:R", "N:G", "N:B", "N:Y", "O12:", "O47:2" })
            panel.CreateRateInfo(BlockKey.Parse(key).GetNewBlock()!, key[0] == 'N' ? 10 : 2, key[0] == 'N' ? -1 : 5, key[0] == 'N');
        foreach (string key in new[] { "S1:H", "N:R", "N:R", "O3:" }) panel.CreatePresetInfo(BlockKey.Parse(key).GetNewBlock()!);
        Pick(panel.GetDown<MaptoolBlockSelectPanel>()!, "N");
    }

    static SceneObject Tab(ControlMode mode, Action<MaptoolManager> use)
    {
        // The size is set before the editor is built, so that its layout starts out with the wide
        // screen.
        Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
        var scene = MaptoolScene.Build([]);
        scene.Components.Add(new Acting(_ => Steps()));
        return scene;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            var editor = scene.Get<MaptoolManager>()!;
            // The mode is selected before the action runs, so that the action finds its panel
            // open.
            editor.modeControlToggles[mode].IsSelected = true;
            use(editor);
        }
    }

    /// <summary>
    /// Searches inactive buttons too, as the block may lie on a hidden part of the palette. First
    /// throws if the palette has no block with this id.
    /// </summary>
    static void Pick(MaptoolBlockSelectPanel palette, string id) =>
        palette.GetAll<MaptoolBlockSelect>(inactiveToo: true).First(button => button.BlockInfo.BlockID == id).Click();
}

/*
 * Shows the level editor with its cell or block panel in use. Tab builds the editor, and one frame
 * later selects the mode and runs the scene's action on it.
 */
using Module_3Match;
using Velmorra.Engine;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Gallery;

/// <summary>The level editor's panels at work; to be looked at in a wide picture: --size 1920x1080.</summary>
static class MaptoolPanelScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("maptool/cells", () => Tab(ControlMode.SlotControl, editor => editor.slotSelectPanel.GetDown<MaptoolSlotSelect>()!.Click())),
        new("maptool/blocks", () => Tab(ControlMode.BlockControl, editor => Pick(editor.blockSelectPanel, "O8"))),
    ];

    static SceneObject Tab(ControlMode mode, Action<MaptoolManager> use)
    {
        // Comes before Build, so that the editor is laid out for the wide screen.
        Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
        var scene = MaptoolScene.Build();
        scene.Components.Add(new Acting(_ => Steps()));
        return scene;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            var editor = scene.Get<MaptoolManager>()!;
            // The panel's mode must be selected before the action clicks in it.
            editor.modeControlToggles[mode].IsSelected = true;
            use(editor);
        }
    }

    /// <summary>
    /// Inactive buttons count too; an unknown id makes First throw.
    /// </summary>
    static void Pick(MaptoolBlockSelectPanel palette, string id) =>
        palette.GetAll<MaptoolBlockSelect>(inactiveToo: true).First(button => button.BlockInfo.BlockID == id).Click();
}

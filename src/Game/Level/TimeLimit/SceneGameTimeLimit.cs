/*
 * Puts together the scene of a timed level by hand. The driver is made first and passed to the
 * board; then the two panels are built, given to the driver and also added to the display as
 * components. The driver starts the level itself later, in its Start method.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>
/// The scene of a level against the clock: the board, the time and the goals. It has no boosters and can't be paused. Nothing in the game
/// opens it yet.
/// </summary>
public sealed class SceneGameTimeLimit : SceneClass
{
    public static void Build(SceneObject scene)
    {
        var driver = new TimeLimitIngameManager();
        var board = BoardScene.Build(driver);
        var camera = new Camera { Name = "InterfaceCamera", Depth = 10, LayerMask = Layers.Mask(Layers.Interface) };
        // Has to come after the board is built with this driver: the camera assistant is taken to
        // exist by then.
        driver.CameraAssistant!.UICam = camera;
        var time = new IngameTimeLimitPanel();
        var goals = new IngameTimeLimitMissionPanel { uiCamera = camera, missionInfoPrefab = LevelHud.missionCell };
        var shown = goals.Build();
        (shown.X, goals.missionParent) = (-130, shown);
        // Build also creates the label for the time, so it has to run before the panel is used.
        var clock = time.Build();
        clock.X = 200;
        driver.MissionPanel = goals;
        driver.ModePanel = time;
        scene.Components.Add(new SceneGameTimeLimit());
        scene.Children.Add(new Camera { Name = "RoomCamera", Depth = -10, LayerMask = Layers.Mask(Layers.Control) });
        // The driver keeps the background, because it replaces the picture in its Start method.
        scene.Children.Add(driver.imgBg = LevelRoom.Build(1));
        scene.Children.Add(board);
        scene.Children.Add(camera);
        var display = new Rect
        {
            Name = "Hud",
            Components = { new Canvas(), goals, time },
            Children = { new Panel(Look.Cream, 680, 156) { Anchors = Anchors.Top, Y = -122, Children = { shown, clock } } },
        };
        display.SetLayer(Layers.Interface);
        scene.Children.Add(display);
    }
}

using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>The scene in which levels are played: a quiet room, the board, and the display around it.</summary>
public static class LevelScene
{
    /// <summary>The board lies a little below the middle, between the goals and the boosters.</summary>
    const float BoardHeight = -10;

    /// <summary>The depth of the popups' camera: above the pieces that are still flying to the goals.</summary>
    const int OverFlights = 20;

    /// <summary>Builds the scene for the level that was started.</summary>
    public static void Build(SceneObject scene) => Build(scene, CorvaltonIngameManager.NextRound?.Number ?? PlayerDataManager.Level);

    /// <param name="level">The number on the ribbon.</param>
    /// <param name="record">A level to play instead of the one that was started: for previews.</param>
    public static void Build(SceneObject scene, int level, GameJsonData? record = null)
    {
        var driver = new CorvaltonIngameManager { preview = record };
        var tutorial = new CorvaltonTutorialAssistant();
        var enabler = new BoosterEnabler(driver);
        driver.InputAssistant = new CorvaltonInputAssistant { enabler = enabler };
        driver.TutorialAssistant = tutorial;
        driver.DynamicBalanceAssistant = new CorvaltonDynamicBalanceAssistant();
        scene.Components.Add(new LevelRoot(enabler));
        var board = BoardScene.Build(driver, BoardHeight);
        board.GetDown<BoardManager>(inactiveToo: true)!.objects = LevelTemplates.Container;
        var game = board.GetDown<CorvaltonIngameManager>(inactiveToo: true)!.Object;
        game.Components.Add(driver.DynamicBalanceAssistant);
        game.Components.Add(enabler);
        var interfaceCamera = new Camera { Name = "InterfaceCamera", Depth = 10, LayerMask = Layers.Mask(Layers.Interface) };
        driver.CameraAssistant!.UICam = interfaceCamera;
        TutorialStage.AddTo(board, tutorial, driver.CameraAssistant.MainCam, driver.CameraAssistant.subCams);
        var dim = new SpriteRenderer(Solid.Sprite) { Name = "Dim", Size = Screen.Size * 2, Color = Look.Plum.WithAlpha(0) };
        scene.Children.Add(new Camera { Name = "RoomCamera", Depth = -10, LayerMask = Layers.Mask(Layers.Control) });
        scene.Children.Add(LevelRoom.Build(level));
        scene.Children.Add(dim);
        scene.Children.Add(board);
        scene.Children.Add(interfaceCamera);
        scene.Children.Add(new Camera { Name = "PopupCamera", Depth = OverFlights, LayerMask = Layers.Mask(Layers.Popup, Layers.PopupEffects) });
        scene.Children.Add(LevelHud.Build(driver, level, interfaceCamera, enabler, dim, tutorial));
    }
}

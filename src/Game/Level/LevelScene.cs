using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>The scene in which levels are played: a quiet room, the board, and the display around it.</summary>
public static class LevelScene
{
    /// <summary>The board lies a little below the middle, between the goals and the boosters.</summary>
    const float BoardHeight = -10;

    const float RoomBlur = 3.5f;

    /// <summary>Keeps the room lighter and calmer than the pieces.</summary>
    static readonly Color veil = Color.Hex(0xf4efff, 0.3f);

    /// <summary>Above the pieces that are still on their way to the goals.</summary>
    const int OverFlights = 20;

    static readonly string[] rooms = ["Room_Living", "Room_Kitchen", "Room_Playroom", "Room_Garden"];

    public static void Build(SceneObject scene, int level, GameJsonData? record = null)
    {
        var driver = new LevelDriver { levelId = level, record = record };
        var tutorial = new LevelTutorial();
        driver.InputAssistant = new LevelInput(driver);
        driver.TutorialAssistant = tutorial;
        scene.Components.Add(new LevelRoot(driver));
        var board = BoardScene.Build(driver, BoardHeight);
        var interfaceCamera = new Camera { Name = "InterfaceCamera", Depth = 10, LayerMask = Layers.Mask(Layers.Interface) };
        driver.CameraAssistant!.UICam = interfaceCamera;
        TutorialStage.AddTo(board, tutorial, driver.CameraAssistant.MainCam, driver.CameraAssistant.subCams);
        scene.Children.Add(new Camera { Name = "RoomCamera", Depth = -10, LayerMask = Layers.Mask(Layers.Control) });
        scene.Children.Add(Room(rooms[(level - 1) / 5 % rooms.Length]));
        scene.Children.Add(board);
        scene.Children.Add(interfaceCamera);
        scene.Children.Add(new Camera { Name = "PopupCamera", Depth = OverFlights, LayerMask = Layers.Mask(Layers.Popup, Layers.PopupEffects) });
        scene.Children.Add(LevelHud.Build(driver, interfaceCamera, tutorial.Build()));
    }

    static SceneObject Room(string art) =>
        new SpriteRenderer(Sprites.Soft(art, RoomBlur, veil)) { Name = "Room", Size = Screen.Size, Layer = Layers.Control };
}

using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>A board with everything that plays it: the camera on its rig, the manager with its assistants, the cells' parent.</summary>
public static class BoardScene
{
    /// <summary>
    /// The depth of the camera that draws collected icons. It draws above the interface, so that the icons are seen in
    /// front of the goals.
    /// </summary>
    const int AboveInterface = 11;

    static readonly Clip[] rigClips =
    [
        new("Rest"),
        new("Shake", 0.4f)
        {
            MoveX("", (0, 0), (0.04f, 16), (0.1f, -13), (0.17f, 9), (0.25f, -5), (0.33f, 2), (0.4f, 0)).Times("ShakePower"),
            MoveY("", (0, 0), (0.05f, -12), (0.12f, 10), (0.2f, -7), (0.28f, 4), (0.4f, 0)).Times("ShakePower"),
            Then("Rest"),
        },
    ];

    /// <param name="manager">The level controller that runs the board.</param>
    /// <param name="boardHeight">How far the middle of the board lies above that of the screen, in screen units.</param>
    public static SceneObject Build(InGameManager manager, float boardHeight = 0)
    {
        var camera = new Camera { Name = "BoardCamera", LayerMask = Layers.Mask(Layers.Default, Layers.Board) };
        var flightCamera = new Camera { Name = "FlightCamera", Depth = AboveInterface, LayerMask = Layers.Mask(Layers.Flights) };
        var shaker = new Animator(rigClips);
        var board = new BoardManager { objects = BoardTemplates.Container };
        var cells = new SceneObject("Cells") { Y = boardHeight };
        var flights = new SceneObject("Flights");
        board.boardParent = cells;

        manager.cameraShaker = shaker;
        manager.CameraAssistant = new() { MainCam = camera, UICam = camera, subCams = [flightCamera] };
        (manager.InputAssistant ??= new()).controlCam = camera;
        manager.CollectAssistant = new() { collectParent = flights };
        manager.HintAssistant = new();
        manager.ShuffleAssistant = new();
        return new SceneObject("Board")
        {
            SeenBeyond = 420,
            Children =
            {
                new SceneObject("Rig") { Components = { shaker }, Children = { camera, flightCamera } },
                new SceneObject("BoardManager") { Components = { board, manager.HintAssistant, manager.ShuffleAssistant }, Children = { cells } },
                new SceneObject("InGameManager")
                {
                    Components =
                    {
                        manager, manager.CameraAssistant, manager.InputAssistant, manager.CollectAssistant,
                        (manager.TargetAssistant = new()), (manager.MatchAssistant = new()), (manager.SwapAssistant = new()),
                        (manager.EventVarAssistant = new()), (manager.TutorialAssistant ??= new()),
                    },
                },
                flights,
            },
        };
    }
}

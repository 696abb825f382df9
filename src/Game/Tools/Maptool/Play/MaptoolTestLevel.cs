using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Level;

namespace Module_3Match;

/// <summary>The view in which the edited level is played: the board as in the game, its goals and its moves.</summary>
static class MaptoolTestLevel
{
    public static SceneObject Build()
    {
        var result = new Label(Look.Count) { Anchors = Anchors.Bottom, Y = 60, Width = 700, Height = 60 };
        var lesson = new MaptoolTestLesson();
        var help = new MaptoolTestHelp();
        var game = new MaptoolTestGame { result = result, InputAssistant = new OpenBoard(), TutorialAssistant = lesson, DynamicBalanceAssistant = help };
        var board = BoardScene.Build(game, boardHeight: -10);
        board.Components.Add(help);
        var front = new Camera { Name = "InterfaceCamera", Depth = 10, LayerMask = Layers.Mask(Layers.Interface) };
        game.CameraAssistant!.UICam = front;
        TutorialStage.AddTo(board, lesson, game.CameraAssistant.MainCam, game.CameraAssistant.subCams);
        return new("InGame")
        {
            Active = false,
            Children =
            {
                new SpriteRenderer(Solid.Sprite) { Size = Screen.Size * 2, Color = MaptoolScene.Table, SortingOrder = -3000 },
                board, front, Display(game, front, lesson.words, result),
            },
        };
    }

    static Rect Display(InGameManager game, Camera camera, Rect words, Label result)
    {
        var goals = new GoalRow(450, 100, spacing: 10) { X = -90 };
        var moves = new Label(Look.BigCount, "0") { X = 250 };
        var display = new Rect
        {
            Name = "Display",
            Components = { new Canvas() },
            Children = { new Panel(Look.Cream, 700, 130) { Anchors = Anchors.Top, Y = -75, Children = { goals, moves } }, result, words },
        };
        game.MissionPanel = display.Add(new IngameMissionPanel { uiCamera = camera, missionParent = goals, missionInfoPrefab = LevelHud.missionCell });
        game.ModePanel = display.Add(new IngameModePanel { text = moves });
        display.SetLayer(Layers.Interface);
        return display;
    }

    /// <summary>
    /// Passes touches on to the board unless something lies over it. If the lesson teaches a booster, a touch on the lesson's
    /// start cell uses that booster, as there are no buttons for boosters here.
    /// </summary>
    sealed class OpenBoard : InputAssistant
    {
        public override bool IsInputable() => HitTest.At(Pointer.Position) == null && base.IsInputable();

        protected override bool TakesTouch(SlotObject slot) =>
            IsInputable() && InGameManager.Instance.TutorialAssistant is { CurrentTutorial: { } step } lesson
                && step.startSlot == slot.index && lesson.UseTaughtBooster();
    }
}

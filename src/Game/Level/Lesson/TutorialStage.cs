using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>
/// What a taught move is shown with: a dark cover over the board, a camera for the cells that are lifted above it, and the hand.
/// </summary>
static class TutorialStage
{
    const int Lifted = Layers.BoardEffects, OverBoard = 5000;
    const float Step = 64;

    static readonly Clip[] handClips =
    [
        new("Touch", 1.1f, true) { Scale("Hand", (0, 1), (0.25f, 0.82f), (0.45f, 1), (1.1f, 1)), MoveY("Hand", (0, 0), (0.25f, -8), (0.45f, 0)) },
        Drag("Up", 0, Step), Drag("Down", 0, -Step), Drag("Left", -Step, 0), Drag("Right", Step, 0),
    ];

    /// <summary>The hand's animation for a taught move: it presses, drags to the next cell, lets go, and comes back unseen.</summary>
    static Clip Drag(string name, float x, float y) => new(name, 1.5f, true)
    {
        Fade("Hand/Finger", (0, 0), (0.15f, 1), (1.05f, 1), (1.25f, 0)),
        Scale("Hand", (0, 1.15f), (0.25f, 0.9f), (0.95f, 0.9f), (1.1f, 1.1f)),
        MoveX("Hand", (0, 0), (0.35f, 0), (0.9f, x)),
        MoveY("Hand", (0, 0), (0.35f, 0), (0.9f, y)),
    };

    public static void AddTo(SceneObject board, TutorialAssistant tutorial, Camera mainCamera, List<Camera> sameView)
    {
        var camera = new Camera { Name = "TutorialCamera", Depth = 5, LayerMask = Layers.Mask(Lifted) };
        mainCamera.Parent!.Children.Add(camera);
        sameView.Add(camera);
        var dark = new SpriteRenderer(Solid.Sprite)
        {
            Name = "Dark", Active = false,
            Size = Screen.Size * 1.2f, Color = Look.Plum.WithAlpha(0.6f), SortingOrder = OverBoard,
        };
        var handAnim = new Animator(handClips);
        var hand = new SceneObject("HandPlace")
        {
            Active = false,
            Components = { handAnim },
            Children =
            {
                new SceneObject("Hand")
                {
                    Children = { new SpriteRenderer("Hand") { Name = "Finger", X = 38, Y = -58, SortingOrder = OverBoard } },
                },
            },
        };
        hand.SetLayer(Lifted);
        board.Children.Add(dark);
        board.Children.Add(hand);
        tutorial.tutorialLayer = Lifted;
        tutorial.tutorialObject = dark;
        tutorial.hand = hand;
        tutorial.handAnim = handAnim;
    }
}

using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Framework;

/// <summary>
/// What the player sees while the game waits: three pieces that hop one after the other on a small panel, with a message below.
/// </summary>
static class LoadingOverlay
{
    const int Order = 9_000;
    const float Round = 1.1f, Ground = -8, Height = 44;
    static readonly string[] hoppers = ["R", "Y", "B"];

    static readonly Clip hopping = new("Hopping", Round, loop: true)
    {
        Hop("R", 0), Hop("Y", 0.16f), Hop("B", 0.32f),
    };

    /// <summary>Builds the overlay, still hidden, and gives its parts to the manager.</summary>
    public static SceneObject Build(Loading manager)
    {
        var overlay = new Rect
        {
            Name = "LoadingOverlay",
            Active = false,
            Components = { new Canvas { SortingOrder = Order }, (manager.loadingUI = new Group()) },
            Children =
            {
                new Image(Look.Dim) { Anchors = Anchors.Fill, CatchesTouches = true },
                new Panel(Look.Cream, 400, 250)
                {
                    Children = { HoppingPieces(), (manager.loadingText = new Label(Look.Body) { Y = -66, Width = 340, Height = 68 }) },
                },
            },
        };
        overlay.SetLayer(Layers.Screen);
        return overlay;
    }

    public static Rect HoppingPieces()
    {
        var pieces = new Rect { Name = "Pieces", Components = { new Animator([hopping]) { IsUnscaled = true } } };
        for (int i = 0; i < hoppers.Length; i++)
            pieces.Children.Add(new Image(hoppers[i], 72, 72) { Name = hoppers[i], Pivot = new(0.5f, 0), X = (i - 1) * 88, Y = Ground });
        return pieces;
    }

    /// <summary>
    /// One hop in the repeating animation: a piece crouches, jumps and lands. <c>from</c> is the second at which the hop starts.
    /// </summary>
    static Track[] Hop(string piece, float from) =>
    [
        .. MoveY(piece, (from, Ground), (from + 0.1f, Ground), (from + 0.28f, Ground + Height, Ease.OutQuad), (from + 0.46f, Ground, Ease.InQuad)),
        .. ScaleY(piece, (from, 1), (from + 0.1f, 0.82f), (from + 0.2f, 1.1f), (from + 0.46f, 1), (from + 0.52f, 0.86f), (from + 0.64f, 1)),
        .. ScaleX(piece, (from, 1), (from + 0.1f, 1.14f), (from + 0.2f, 0.93f), (from + 0.46f, 1), (from + 0.52f, 1.1f), (from + 0.64f, 1)),
    ];
}

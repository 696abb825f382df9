using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.App;

/// <summary>What a new player sees first: a letter, a journey, and a house that needs somebody.</summary>
public static class PrologueScene
{
    /// <summary>
    /// The numbers of the pictures, in the order in which they are shown. A repeated number keeps its
    /// picture on the screen for longer.
    /// </summary>
    static readonly int[] story = [1, 2, 2, 3, 4, 4, 5, 5, 5, 5, 6, 6, 7, 7, 8, 9, 10, 10, 11, 11, 12, 13, 14, 14];

    static IEnumerable<string> Pictures => story.Select(static number => $"Prologue_{number}");

    public static void Prefetch() => Sprites.Prefetch(Pictures.Distinct());

    public static void Build(SceneObject scene)
    {
        Sprite?[] pictures = [.. Pictures.Select(Sprites.Get)];
        var picture = new Image(pictures[0]) { Anchors = Anchors.Fill };
        var root = new ScenePrologue { imageCutSceneMain = picture, cutSceneSprites = pictures };
        scene.Components.Add(root);
        scene.Children.Add(new Rect
        {
            Name = "Prologue",
            Components = { new Canvas() },
            Children =
            {
                picture,
                new Button(Look.Blue, 236, 76)
                {
                    Name = "Skip", Anchors = Anchors.TopRight, X = -138, Y = -64, Label = { Term = "Prologue_Skip" }, Clicked = root.OnPressButtonSkip,
                },
            },
        });
    }
}

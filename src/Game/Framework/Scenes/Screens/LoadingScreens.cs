using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Builds the loading screens of the game. They lie above everything, and no touch goes through.</summary>
static class LoadingScreens
{
    const int Order = 10_000;

    public static SceneObject Build()
    {
        var player = new SceneLoading
        {
            loadingAnimation =
            {
                [LoadingType.Fade_Default] = FlowerScreen.Build().Get<Animator>()!,
                [LoadingType.Dissolve] = SceneLoading_Dissolve.Build().Get<Animator>()!,
                [LoadingType.ToolTip] = ToolTipScreen.Build().Get<Animator>()!,
            },
        };
        var root = new SceneObject("LoadingScreens") { Components = { player } };
        foreach (var animator in player.loadingAnimation.Values) root.Children.Add(animator.Object);
        root.SetLayer(Layers.Screen);
        return root;
    }

    /// <summary>An empty loading screen, still hidden, with the animations that close and open it.</summary>
    public static Rect Screen(string name, Clip loadingStart, Clip loadingEnd) => new()
    {
        Name = name,
        Active = false,
        Components = { new Canvas { SortingOrder = Order }, new Animator([loadingStart, loadingEnd]) { IsUnscaled = true } },
        Children = { new Rect { Anchors = Anchors.Fill, CatchesTouches = true } },
    };
}

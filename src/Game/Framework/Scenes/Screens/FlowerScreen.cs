using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Framework;

/// <summary>A flower closes on the old scene, the game's name pops up, and the flower opens on the new one.</summary>
static class FlowerScreen
{
    /// <summary>
    /// The height at which the flower closes: that of the heart that the girl wears after a won level. At another height, half her face
    /// would be the last thing seen.
    /// </summary>
    const float OnHeart = -245;

    static readonly Clip loadingStart = new("LoadingStart", 0.75f)
    {
        Scale("Iris/Hole", (0, 1), (0.55f, 0, Ease.InOutCubic)), MoveY("Iris/Hole", (0, 0), (0.4f, OnHeart, Ease.InOutSine), (0.55f, OnHeart), (0.75f, 0)),
        Rotate("Iris/Hole", (0, -40), (0.55f, 50, Ease.InOutSine)),
        Scale("Sign", (0.35f, 0), (0.7f, 1, Ease.OutBack)),
        Rotate("Sign", (0.35f, -14), (0.7f, 0, Ease.OutBack)),
        Fade("Rays", (0.4f, 0), (0.75f, 0.35f)),
        Rotate("Rays", (0, 0), (0.75f, 25, Ease.Linear)),
    };

    static readonly Clip loadingEnd = new("LoadingEnd", 0.7f)
    {
        Fade("Rays", (0, 0.35f), (0.2f, 0)),
        Rotate("Rays", (0, 25), (0.2f, 32, Ease.Linear)),
        Scale("Sign", (0, 1), (0.3f, 0, Ease.InBack)),
        Rotate("Sign", (0, 0), (0.3f, 10, Ease.InQuad)),
        Scale("Iris/Hole", (0.12f, 0), (0.7f, 1, Ease.InOutCubic)), MoveY("Iris/Hole", (0, 0)),
        Rotate("Iris/Hole", (0.12f, 50), (0.7f, 120, Ease.InOutSine)),
    };

    public static Rect Build()
    {
        var screen = LoadingScreens.Screen("Fade_Default", loadingStart, loadingEnd);
        screen.Children.Add(new Iris { Name = "Iris", Anchors = Anchors.Fill, Children = { new Rect { Name = "Hole" } } });
        screen.Children.Add(new Image("Fx_Rays", 1100, 1100) { Name = "Rays", Blend = Blend.Additive });
        screen.Children.Add(new GameLogo { Name = "Sign" });
        return screen;
    }
}

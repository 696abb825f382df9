using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Framework;

/// <summary>A picture of the old scene that stays up while the scenes change, then falls apart before the new one.</summary>
public sealed class SceneLoading_Dissolve : Component
{
    static readonly Clip loadingStart = new("LoadingStart", 0.05f)
    {
        Event(0, nameof(SetImageByScreenShot)),
        EffectAmount("Picture", (0, 0)),
    };

    static readonly Clip loadingEnd = new("LoadingEnd", 0.9f)
    {
        EffectAmount("Picture", (0, 0), (0.9f, 1, Ease.Linear)),
        Event(0.9f, nameof(EndLoading)),
    };

    public Sprite? loadingTexture;
    public Image? image;

    public static Rect Build()
    {
        var dissolve = new SceneLoading_Dissolve { image = new CrumblingPicture { Name = "Picture", Anchors = Anchors.Fill } };
        var screen = LoadingScreens.Screen("Dissolve", loadingStart, loadingEnd);
        screen.Children.Add(dissolve.image);
        screen.Components.Add(dissolve);
        return screen;
    }

    /// <summary>Takes a picture of the window, which shows from the next frame on.</summary>
    public void SetImageByScreenShot() => Show(ScreenCopy.TakeWindow());

    public void EndLoading()
    {
        if (loadingTexture != null) ScreenCopy.Release(loadingTexture);
        Show(null);
    }

    protected override void OnWake() => Object.Get<Animator>()!.Event += text =>
    {
        if (text == nameof(SetImageByScreenShot)) SetImageByScreenShot();
        else EndLoading();
    };

    void Show(Sprite? texture)
    {
        loadingTexture = texture;
        if (image != null) image.Sprite = texture;
    }
}

using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Covers the screen with a message while the game waits for something.</summary>
public sealed class Loading : SceneSingleton<Loading>
{
    const float FadeTime = 0.2f;

    public Group? loadingUI;
    public Label? loadingText;
    bool isHiding;

    protected override void OnWake()
    {
        base.OnWake();
        if (loadingUI == null) Object.Children.Add(LoadingOverlay.Build(this));
    }

    /// <summary>Whether the overlay is visible, even while it fades out.</summary>
    public bool IsLoading() => loadingUI is { Object.Active: true };

    /// <summary>Fades in the overlay with a message. If it is up already, only the message changes.</summary>
    public void ShowLoading(string msg)
    {
        if (loadingText != null) loadingText.Text = msg;
        if (loadingUI == null || (IsLoading() && !isHiding)) return;
        if (!IsLoading())
        {
            loadingUI.Object.Active = true;
            loadingUI.Alpha = 0;
        }
        isHiding = false;
        Fade(loadingUI, 1, FadeTime);
    }

    /// <summary>Fades out the overlay; faster if it hasn't fully faded in.</summary>
    public void HideLoading()
    {
        if (loadingUI == null || !IsLoading()) return;
        isHiding = true;
        Fade(loadingUI, 0, loadingUI.Alpha * FadeTime).Unscaled().OnDone(() => loadingUI.Object.Active = false);
    }

    static Tween Fade(Group overlay, float alpha, float seconds)
    {
        Tweens.KillAll(overlay);
        return Tweens.Value(() => overlay.Alpha, alpha, seconds, value => overlay.Alpha = value).On(overlay);
    }
}

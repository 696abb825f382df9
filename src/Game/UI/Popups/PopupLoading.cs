using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>
/// Lies over the popup that waits for the server. Only whoever opened it can close it. It holds the player back at once, but is
/// seen only when the answer takes a while: most come too soon to look at anything.
/// </summary>
public sealed class PopupLoading : Popup
{
    const float Patience = 0.35f, FadeSeconds = 0.1f;

    public static readonly Template Template = new(nameof(PopupLoading), static () =>
    {
        var popup = new PopupLoading { canOverlapPopup = true, canBackButtonClose = false, useBackBlockClose = false, isCloseTweening = true, colorBackBlock = Look.Plum.WithAlpha(0.3f) };
        return new Panel(Look.Cream, 340, 190) { Components = { popup, popup.panel }, Children = { new Rect { Y = -34, Children = { LoadingOverlay.HoppingPieces() } } } };
    });

    readonly Group panel = new();

    /// <summary>The answer is here, but something has opened above.</summary>
    bool isOver;

    public override void OnPopupOpen()
    {
        base.OnPopupOpen();
        isOver = false;
        panel.Alpha = 0;
        panel.FadeTo(1, FadeSeconds).After(Patience).Unscaled();
    }

    /// <summary>From below others it goes once it comes to the top: nobody else could close it there.</summary>
    public override void OnPopupClose()
    {
        isOver = !IsOnTop;
        base.OnPopupClose();
    }

    public override void OnPopupShow()
    {
        base.OnPopupShow();
        if (isOver) OnPopupClose();
    }

    /// <summary>Whoever wasn't told to wait isn't told that it is over.</summary>
    public override void OnCloseAnimationStart() => Tweens.KillAll(Object);
}

using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>
/// Says that the game is waiting for the server. Only the code that opened it can close it. It blocks all touches at once, but only becomes
/// visible if the reply takes a while: most replies come too soon for the popup to be read.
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

    /// <summary>Whether the answer has come while another popup was above this one.</summary>
    bool isOver;

    public override void OnPopupOpen()
    {
        base.OnPopupOpen();
        isOver = false;
        panel.Alpha = 0;
        panel.FadeTo(1, FadeSeconds).After(Patience).Unscaled();
    }

    /// <summary>Closes the popup. If other popups are above it, it stays open until they are closed, and then closes by itself.</summary>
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

    /// <summary>Stops the fading in, so that a popup that wasn't seen yet isn't seen while it closes.</summary>
    public override void OnCloseAnimationStart() => Tweens.KillAll(Object);
}

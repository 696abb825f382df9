using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Lies over the popup that waits for the server. Only whoever opened it can close it.</summary>
public sealed class PopupLoading : Popup
{
    public static readonly Template Template = new(nameof(PopupLoading), static () => new Panel(Look.Cream, 340, 190)
    {
        Components = { new PopupLoading { canOverlapPopup = true, canBackButtonClose = false, useBackBlockClose = false, isCloseTweening = true, colorBackBlock = Look.Plum.WithAlpha(0.3f) } },
        Children = { new Rect { Y = -34, Children = { LoadingOverlay.HoppingPieces() } } },
    });
}

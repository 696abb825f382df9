using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>The buttons over a finished room while its building is shown once more: one for the speed, and one that ends it.</summary>
public sealed class PopupEpisodeClearAnimSpeed : Popup
{
    public static readonly Template Template = new("PopupEpisodeClearAnimSpeed", static () =>
    {
        var popup = new PopupEpisodeClearAnimSpeed { useBackBlockClose = false };
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { popup },
            Children =
            {
                new CrossButton(popup.OnPopupClose) { X = -60, Y = -64 },
                new Rect(220, 84) { Anchors = Anchors.Bottom, Y = 90, Children = { new ReplaySpeed() } },
            },
        };
    });
}

using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>The buttons over a room while the game replays how it was built: one changes the speed, the other ends the replay.</summary>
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

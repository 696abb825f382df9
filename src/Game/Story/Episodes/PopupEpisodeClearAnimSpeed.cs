using Velmorra.Engine;
using Velmorra.Engine.Animation;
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
            Anchors = Anchors.Fill, Components = { popup, popup.group },
            Children =
            {
                new CrossButton(popup.OnPopupClose) { X = -60, Y = -64 },
                new Rect(220, 84) { Anchors = Anchors.Bottom, Y = 90, Children = { new ReplaySpeed() } },
            },
        };
    });

    readonly Group group = new();

    /// <summary>The buttons fade in where they stand. If the popup grew, they would fly there from the middle of the screen.</summary>
    public override Tween OpenAnimation()
    {
        group.Alpha = 0;
        return group.FadeTo(1, 0.2f);
    }
}

using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>The one thing to touch while a finished room builds itself once more. Whoever opened it closes it.</summary>
public sealed class PopupEpisodeClearAnimSpeed : Popup
{
    public static readonly Template Template = new("PopupEpisodeClearAnimSpeed", static () =>
    {
        var popup = new PopupEpisodeClearAnimSpeed { canBackButtonClose = false, useBackBlockClose = false };
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { popup },
            Children = { new Rect(220, 84) { Anchors = Anchors.Bottom, Y = 90, Children = { new ReplaySpeed() } } },
        };
    });

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();
}

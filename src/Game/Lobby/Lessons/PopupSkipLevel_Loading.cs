using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Shown for a moment while the game skips levels: the heroine runs down a hallway. The player can't close it.</summary>
public sealed class PopupSkipLevel_Loading : Popup
{
    public static readonly Template Template = new(nameof(PopupSkipLevel_Loading), static () =>
    {
        var popup = new PopupSkipLevel_Loading
        {
            canOverlapPopup = true, canBackButtonClose = false, useBackBlockClose = false,
            isOpenTweening = false, colorBackBlock = Look.Plum,
        };
        return new Rect(720, 1280) { Components = { popup }, Children = { popup.skeleton } };
    });

    readonly Skeleton skeleton = new("SkipDoors") { InCanvas = true };

    public override void OnPopupOpen() => skeleton.Play(0, "start");
}

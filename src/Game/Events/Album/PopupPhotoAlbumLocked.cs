/*
 * Shows a grey, veiled preview of a photo, with a button that leads back to play. The template
 * only lays out the parts, so SetImage has to be called to fill in picture and title. The button
 * then switches the lobby to its home tab and closes the popup.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>Shows a photo that can't be collected yet.</summary>
public sealed class PopupPhotoAlbumLocked : Popup
{
    public static readonly Template Template = new(nameof(PopupPhotoAlbumLocked), static () =>
    {
        var popup = new PopupPhotoAlbumLocked();
        return new PopupFrame(popup, PopupFrame.Wide, 840)
        {
            HasCross = true,
            Title = { Term = "Album_Locked" },
            Content = { popup.imgBg, popup.txtTitle, new Label(Look.Body) { Term = "Album_Locked_Desc", Y = -232, Width = 560, Height = 76 } },
            Buttons = { new Button(Look.Green) { Label = { Term = "Album_Button_Play" }, Clicked = popup.OnClickPlay } },
        };
    });

    readonly PhotoView imgBg = new(540) { Y = 76, IsGrey = true };
    readonly Label txtTitle = new(Look.Headline) { Y = -166, Width = 560, Height = 46 };

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>
    /// Tease passes no found pieces, so a card covers every piece. A later call replaces the
    /// earlier photo.
    /// </summary>
    public void SetImage(SpecCollectAlbum photo)
    {
        imgBg.Tease(photo);
        txtTitle.Term = photo.title_name ?? "";
    }

    public void OnClickPlay()
    {
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home);
        OnPopupClose();
    }
}

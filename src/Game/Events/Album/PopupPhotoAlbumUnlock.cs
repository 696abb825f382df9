/*
 * Presents a newly available photo behind its cards and leads to its page. SetImage fills the view
 * and remembers the photo, and OnPopupClosed hands that photo to the album. SetImage must
 * therefore run before the popup closes.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>Shows the next photo to collect, after the player has completed one.</summary>
public sealed class PopupPhotoAlbumUnlock : Popup
{
    public static readonly Template Template = new(nameof(PopupPhotoAlbumUnlock), static () =>
    {
        var popup = new PopupPhotoAlbumUnlock();
        return new PopupFrame(popup, PopupFrame.Wide, 840)
        {
            Title = { Term = "Album_Unlock" },
            Content = { popup.imgBg, popup.txtTitle, new Label(Look.Body) { Term = "Album_Unlock_Desc", Y = -232, Width = 560, Height = 76 } },
            Buttons = { new Button(Look.Green) { Label = { Term = "Album_Button_Look" }, Clicked = popup.OnClickPlay } },
        };
    });

    readonly PhotoView imgBg = new(540) { Y = 76 };
    readonly Label txtTitle = new(Look.Headline) { Y = -166, Width = 560, Height = 46 };
    /// <summary>
    /// Null until SetImage runs. OnPopupClosed relies on it being set.
    /// </summary>
    SpecCollectAlbum? photo;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void SetImage(SpecCollectAlbum photo)
    {
        this.photo = photo;
        imgBg.Tease(photo);
        txtTitle.Term = photo.title_name ?? "";
    }

    /// <summary>
    /// Only plays the sound and closes. The page changes in OnPopupClosed, so changing it here too
    /// would do it twice.
    /// </summary>
    public void OnClickPlay()
    {
        Audio.Play("ep_photo_album_tap");
        OnPopupClose();
    }

    /// <summary>Shows the new photo's page, however the popup was closed.</summary>
    protected override void OnPopupClosed() => MNBts.Instance.ChangeAlbum(photo!);
}

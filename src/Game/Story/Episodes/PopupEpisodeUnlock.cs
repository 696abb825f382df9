/*
 * Presents the episode after the current one with its picture and name. Init fills these in and
 * starts loading the room early, and the button closes the popup, sends the events and leaves the
 * change of episode to EpisodeJobManager.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>Shows the room that comes after a finished one, and takes the player there.</summary>
public sealed class PopupEpisodeUnlock : Popup
{
    public static readonly Template Template = new("PopupEpisodeUnlock", static () =>
    {
        var popup = new PopupEpisodeUnlock();
        return new PopupFrame(popup, PopupFrame.Medium, 740)
        {
            HasCross = true,
            Title = { Term = "Popup_EpisodeUnlock_Title" },
            Content =
            {
                new Panel(Look.Cream, RoomPicture.CardWidth + 20, RoomPicture.CardHeight + 20) { Y = 64, Children = { popup.imgBg } },
                popup.txtTitle,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_EpisodeUnlock_Button" }, Clicked = popup.OnClickUnLock } },
        };
    });

    readonly Image imgBg = new() { Width = RoomPicture.CardWidth, Height = RoomPicture.CardHeight };
    readonly Label txtTitle = new(Look.Headline with { Size = 40 }) { Y = -174, Width = 520, Height = 60 };
    /// <summary>
    /// Lets one press through for each opening. A second tap would send the events and complete the
    /// episode again.
    /// </summary>
    bool isClick;

    public override void OnPopupOpen()
    {
        isClick = false;
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>Shows a picture of the next room, and loads the room itself in the meantime.</summary>
    public void Init()
    {
        int next = PlayerDataManager.CurrentEpisode + 1;
        // After the last episode there is nothing to present: with maxEpisode 5 and the player in
        // 5, next is 6, and the picture and name stay as they were.
        if (next > PlayerDataManager.maxEpisode) return;
        imgBg.Sprite = RoomPicture.Done(next);
        txtTitle.Text = EpisodeTexts.Name(next);
        // Nobody waits for the result here, so Init returns while the room is still loading.
        EpisodeResourceLoader.LoadEpisodeAsync(next).Forget();
    }

    public void OnClickUnLock()
    {
        if (isClick) return;
        isClick = true;
        OnPopupClose();
        AppEventManager.SendAppEventEpisode_Open();
        AppEventManager.SendAppEventHistoryStateInfo();
        Audio.Play("ep_new_area_unlock");
        // Input is switched off before the episode is completed, and is still off when control
        // passes to EpisodeJobManager.
        UIManagerLobby.Instance.SetEventSystem(false);
        EpisodeJobManager.Instance.CompleteEpisode();
    }
}

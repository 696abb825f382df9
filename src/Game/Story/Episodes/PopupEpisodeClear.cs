/*
 * Plays a timed celebration that ends by itself. OnPopupOpen fills in the texts and starts the
 * animations, and InitData starts the routine that waits, empties the room, fades the popup out,
 * closes it and then tells the caller. The back button and the backdrop do not close the popup, so
 * it depends on that routine to go away.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>Celebrates a finished room. Behind the popup the room is emptied, ready for a replay of how it was built.</summary>
public sealed class PopupEpisodeClear : Popup
{
    const float Seconds = 3.5f, FadeSeconds = 0.2f, BannerY = -270, GirlStands = -30;

    public static readonly Template Template = new("PopupEpisodeClear", static () =>
    {
        var popup = new PopupEpisodeClear { canBackButtonClose = false, useBackBlockClose = false, isOpenTweening = false, colorBackBlock = Look.Dim };
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { popup, popup.group },
            Children =
            {
                new TurningRays(1700) { Y = 40 },
                // The girl comes up from behind the banner, which hides the lower end of her picture.
                new Rect(1000, 1000)
                {
                    Pivot = new(0.5f, 0), Y = BannerY, SeenBeyond = PopupFrame.SeenBeside, Components = { new ClipArea() }, Children = { popup.girl },
                },
                popup.banner,
                popup.stars,
                ConfettiCannon.At(-330, 68, 0.5f), ConfettiCannon.At(330, 112, 0.5f),
                ConfettiCannon.At(-330, 76, 1.4f), ConfettiCannon.At(330, 104, 1.4f), ConfettiCannon.At(0, 90, 2.2f),
            },
        };
    });

    readonly Group group = new();
    readonly Skeleton girl = new("Vexa") { InCanvas = true, Y = GirlStands, Scale = new(1.3f) };
    readonly Label title = new(Look.PinkRibbon.Text with { Size = 54 }) { Anchors = Anchors.Fill, Margins = new(50, 20, 50, 12) };
    readonly Label praise = new(Look.Logo with { Size = 60, StrokeWidth = 14, StrokeDrop = 5, ShadowDrop = 8 }) { Y = -116, Width = 680, Height = 90 };
    readonly Panel banner;
    readonly Image[] stars = [Star(-200, 450, 120, 14), Star(0, 500, 150, 0), Star(200, 450, 120, -14)];

    /// <summary>
    /// The banner is made here because a field initializer cannot use other instance fields such as
    /// title and praise.
    /// </summary>
    PopupEpisodeClear() => banner = new(Look.PinkRibbon, 660, 130)
    {
        Y = BannerY,
        Children = { title, praise },
    };

    public override void OnPopupOpen()
    {
        // The last celebration ended with the group faded to 0, so a reused popup would stay
        // invisible without this.
        group.Alpha = 1;
        title.Text = EpisodeTexts.Name(PlayerDataManager.CurrentEpisode);
        // With maxEpisode 5, episode 3 gets the usual praise and episode 5 the text for having all
        // rooms.
        praise.Term = PlayerDataManager.CurrentEpisode < PlayerDataManager.maxEpisode ? "Popup_EpisodeClear_Desc" : "Lobby_AllRooms_Title";
        girl.Initialize();
        girl.Play(0, "start");
        girl.Queue(0, "Cheer", loop: true);
        banner.PopIn(0.7f, 0.12f);
        // The stars start at 0.8, 0.98 and 1.16 seconds and take 0.4 each, so the last one stands
        // at 1.56, well before the routine goes on at 3.5.
        for (int i = 0; i < stars.Length; i++) stars[i].PopIn(0, 0.4f).After(0.8f + i * 0.18f);
        AppEventManager.OnPopupOpenCheck();
    }

    public void InitData(Action onComplete) => Run(ShowRoomComplete(onComplete));

    IEnumerator<Wait> ShowRoomComplete(Action onComplete)
    {
        yield return Wait.Seconds(Seconds);
        // The room is emptied while the popup still covers it, so the fade uncovers a room that is
        // already bare.
        EpisodeRigManager.Instance.Empty();
        yield return Wait.For(group.FadeTo(0, FadeSeconds));
        // Only the popup on top can close.
        yield return Wait.Until(() => IsOnTop);
        // No wait may come between closing and the callback, because a closed popup stops its
        // routines and the callback would be lost.
        OnPopupClose();
        onComplete();
    }

    static Image Star(float x, float y, float size, float turn) => new(Sprites.Large("Icon_Star", size)) { Size = new(size), X = x, Y = y, Rotation = turn };
}

using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;

namespace Velmorra.Events;

/// <summary>Leads a player with the first tickets to the photo album, to use one for a piece of a photo.</summary>
static class AlbumLesson
{
    const int AlbumTab = 1;
    const float ArrivalSeconds = 1;

    /// <summary>Seconds until the album's help opens, so that the player sees the first piece in its place.</summary>
    const float HelpAfter = 1.6f;

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    /// <summary>
    /// Whether the player still has no piece at all. The first piece may have been found without this lesson, or on another device.
    /// </summary>
    static bool WaitsForFirstPiece => PlayerDataManager.CurrentPhoto is { id: 1 } photo && PlayerDataManager.GetPhoto(photo) is not { Pieces.Length: > 0 };

    public static IEnumerator<Wait>? Begin() =>
        !MNEpisode.HasSeenAlbum && !MNBts.IsOffline && WaitsForFirstPiece && PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) > 0
            ? Teach(MNBts.Instance) : null;

    /// <summary>
    /// Called when a popup that may have brought tickets has closed. Starts the lesson, unless something else is shown next.
    /// </summary>
    public static void ColletTutorial_1() => Lobby.Run(Offer());

    static IEnumerator<Wait> Offer()
    {
        yield return Wait.NextFrame;
        if (PopupManager.Instance.IsOpendedPopup() || Lobby.IsComingHome || Lobby.isStartTutorial || !Lobby.HasInput || Begin() is not { } lesson) yield break;
        yield return Lobby.Run(lesson);
    }

    static IEnumerator<Wait> Teach(MNBts album)
    {
        Lobby.Teach((Rect)Lobby.mnScroll.GetBtnTr(ScrollManager.Episodes).Parent!, "Tutorial_Album_Popup_Title");
        yield return Wait.Until(static () => Lobby.mnScroll.CurrentTabIndex == ScrollManager.Episodes);
        Lobby.EndTutorial();
        MNEpisode.Instance.OnClickTab(AlbumTab);
        Lobby.SetEventSystem(false);
        yield return Wait.Seconds(ArrivalSeconds);
        Lobby.SetEventSystem(true);
        // The button is hidden if the connection was lost in the last moments.
        if (!album.btnGacha.IsRunning) yield break;
        MNEpisode.HasSeenAlbum = true;
        Lobby.PointAt(album.btnGacha, "Tutorial_Album_Draw", new Vector2(0, 150), 180);
        yield return Wait.Until(() => album.isOnClick || !album.btnGacha.IsRunning);
        Lobby.EndTutorial();
        if (!album.isOnClick) yield break;
        yield return Wait.Until(() => !album.isOnClick);
        yield return Wait.Seconds(HelpAfter);
        if (!PopupManager.Instance.IsOpendedPopup()) album.OnClickOpen();
    }
}

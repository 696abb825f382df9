using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;

namespace Velmorra.Events;

/// <summary>The lesson about the photo album: the player uses a first ticket to draw a piece of a photo.</summary>
static class AlbumLesson
{
    const int AlbumTab = 1;
    const float ArrivalSeconds = 1;

    /// <summary>Seconds until the album's help opens. Meanwhile the player sees the first piece in its place.</summary>
    const float HelpAfter = 1.6f;

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    /// <summary>Whether the player has no piece of a photo yet.</summary>
    static bool WaitsForFirstPiece => PlayerDataManager.CurrentPhoto is { id: 1 } photo && PlayerDataManager.GetPhoto(photo) is not { Pieces.Length: > 0 };

    public static IEnumerator<Wait>? Begin() =>
        !MNEpisode.HasSeenAlbum && !MNBts.IsOffline && WaitsForFirstPiece && PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) > 0
            ? Teach(MNBts.Instance) : null;

    /// <summary>
    /// Starts the album's lesson if it is due and nothing else is open. Called after a popup has closed that may have given the player
    /// tickets.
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
        // The button is hidden if the connection has just been lost.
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

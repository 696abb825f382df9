/*
 * Sets up the photo album in a chosen state and plays steps on it. At builds the lobby, gives the
 * player tickets and albums up to a certain photo, and starts a coroutine that turns to the
 * album's page and then runs the steps a second apart. The steps are small actions such as drawing
 * a piece, closing a popup or opening a page of help. They work on shared managers, so they need
 * the lobby that At has built.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;
using static Velmorra.Data.ResponsePacket_Login;

namespace Velmorra.Gallery;

/// <summary>Scenes of the photo album: each photo with three of its pieces and complete, and the pieces that a ticket finds.</summary>
static class AlbumScenes
{
    const int Photos = 12, Pieces = 10, EpisodesPage = 4;

    /// <summary>
    /// The lambdas only keep the numbers; nothing is built until a scene is opened. Step n runs
    /// about n seconds after the start, and After is set a little later than the last one. In
    /// "album/box sent home" the eighth step comes at 8 seconds and After is 8.8, so a step added
    /// there must move After too.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        .. Enumerable.Range(1, Photos).Select(static photo => new GalleryScene($"album/half {photo}", () => At(photo, 3)) { After = 1.6f }),
        .. Enumerable.Range(1, Photos).Select(static photo => new GalleryScene($"album/whole {photo}",
            () => At(photo, Pieces, () => Album.ChangeAlbum(Row(photo)))) { After = 2.6f }),
        .. Enumerable.Range(1, 4).Select(static album => new GalleryScene($"album/album {album}",
            () => At(5, 3, static () => Album.OnClickAlbum(0), () => Album.SetChapterChange(album))) { After = 3.6f }),
        new("album/chooser",
            static () => At(5, 3, static () => Album.OnClickAlbum(0), static () => Album.Object.GetDown<DropDown>()!.Click())) { After = 3.6f },
        new("album/empty", static () => At(1, 0)) { After = 1.6f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("album/piece found", static () => At(1, 3, static () => Draw("0,0,0,0,1,0"))) { After = 2 },
        new("album/found twice", static () => At(1, 5, static () => Draw("1,0,0,0,0,0"))) { After = 3.6f },
        new("album/found twice sent home", static () => At(1, 5, static () => Draw("1,0,0,0,0,0"), Watch, Watch, Watch, Tap)) { After = 6 },
        new("album/photo complete", static () => At(1, 5, static () => Draw("0,0,0,0,0,1"))) { After = 4.6f },
        new("album/box sent home", static () => At(1, 5, static () => Draw("0,0,0,0,0,1"), Watch, Watch, Watch, Watch, Tap, Watch, Tap)) { After = 8.8f },
        new("album/found in halves", static () => At(1, 3, [Join], isHome: true)) { After = 2.6f },
        new("album/no ticket", static () => At(1, 3, static () => Tickets = 0, static () => Album.OnClickGacha())) { After = 2.5f },
        new("album/box tells", static () => At(1, 3, static () => Album.SetBox())) { After = 2.6f },
        new("album/offline", static () => At(0, 0)) { After = 1.6f },
        new("album/help", static () => At(1, 3, static () => Album.OnClickOpen())) { After = 4.6f },
        new("album/locked", static () => At(1, 3, static () => Open<PopupPhotoAlbumLocked>(E_Popup.PopupPhotoAlbumLocked).SetImage(Row(2)))) { After = 2.6f },
        new("album/unlocked", static () => At(2, 0, static () => Open<PopupPhotoAlbumUnlock>(E_Popup.PopupPhotoAlbumUnlock).SetImage(Row(2)))) { After = 2.6f },
        new("album/lesson", static () => At(1, 0, [Teach], isHome: true)) { After = 3 },
        new("album/lesson draw",
            static () => At(1, 0, [Teach, static () => UIManagerLobby.Instance.mnScroll.OnClickTab(EpisodesPage)], isHome: true)) { After = 4.6f },
    ];

    static MNBts Album => MNBts.Instance;
    /// <summary>
    /// Can only be set: the scenes use it to hand out tickets or take them away.
    /// </summary>
    static long Tickets { set => PlayerDataManager.SetItemCount(ItemType.photo_album_ticket, value); }

    /// <summary>
    /// The photo must exist in the spec data, as callers use the row without a check.
    /// </summary>
    static SpecCollectAlbum Row(int photo) => SpecDataManager.Instance.GetCollectAlbum(photo)!;

    static T Open<T>(E_Popup popup) where T : Popup => (T)PopupManager.Instance.Open(popup);

    /// <summary>Uses a ticket to draw a piece of the photo. The weights are the chances of each result: only one isn't 0.</summary>
    static void Draw(string weights)
    {
        // The weights are written to the row of photo 1 before the draw reads them. The scenes
        // that call this therefore collect photo 1.
        Row(1).probability = weights;
        Album.OnClickGacha();
    }

    /// <summary>
    /// Does nothing, but as a step it takes up a second, which lets an animation go on before the
    /// next Tap.
    /// </summary>
    static void Watch() { }
    /// <summary>
    /// Closes the popup on top; with none open, nothing happens.
    /// </summary>
    static void Tap() => PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();

    /// <summary>Completes a photo at the login: two devices have each found half of its pieces.</summary>
    static void Join()
    {
        var photo = new UserCollectAlbumPhotoList { photo_id = 1 };
        // The photo gets all its pieces but no date of completion, so it is full without being
        // marked as complete. That is the state the step at the home page has to meet.
        photo.Join(Enumerable.Range(1, Row(1).max_piece_count), null);
        PlayerDataManager.TakeAlbums([new() { album_id = 1, user_collection_album_photo_list = [photo] }]);
        UIManagerLobby.Instance.Run(HomeSteps.Album()!);
    }

    static void Teach()
    {
        // The flag is cleared before the step is asked for, so an earlier look at the album
        // doesn't count.
        MNEpisode.HasSeenAlbum = false;
        UIManagerLobby.Instance.Run(HomeSteps.Album()!);
    }

    /// <param name="photo">The number of the photo that is being collected, or 0 to show the album without a connection.</param>
    /// <param name="found">How many of the photo's pieces are found.</param>
    static SceneObject At(int photo, int found, params Action[] steps) => At(photo, found, steps, isHome: false);

    /// <summary>
    /// With isHome the lobby stays on its first page, which the scenes need that run
    /// HomeSteps.Album themselves; otherwise the album's page is opened first.
    /// </summary>
    static SceneObject At(int photo, int found, Action[] steps, bool isHome)
    {
        Preferences.SetBool("InitAlbumTutorial", true);
        var root = LobbyScenes.Home(new UserData { gid = 31, coin = 1250, star = 3, life = 5, episode_id = 1, nickname = "Vexa" });
        // Set after Home has been given its user data, and before a step can spend a ticket.
        // "album/no ticket" takes them away again in its first step.
        Tickets = 3;
        // The value is dropped; the property is read only for what its getter does.
        _ = IRVManager.Instance;
        if (photo > 0)
        {
            // Nothing ever completes this task, so the search for a server stays pending. For
            // photo 0 this is left out, and no albums are given.
            ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
            // Photos before the current one get all their pieces, the current one gets found, and
            // later ones are left out. At(5, 3) gives photos 1 to 4 complete and photo 5 with
            // three pieces, grouped by the album they belong to.
            PlayerDataManager.TakeAlbums([.. SpecDataManager.Instance.GetAllCollectAlbum().Where(row => row.id <= photo).GroupBy(row => row.album).Select(rows => new UserCollectAlbumList
            {
                album_id = rows.Key, completed_date = "2026/03/24",
                user_collection_album_photo_list = [.. rows.Select(row => Entry(row, row.id < photo ? Pieces : found))],
            })]);
        }
        root.Components.Add(new Acting(_ => Play()));
        return root;

        IEnumerator<Wait> Play()
        {
            // The lobby gets one frame before its tab is clicked.
            yield return Wait.NextFrame;
            if (!isHome) UIManagerLobby.Instance.mnScroll.OnClickTab(EpisodesPage);
            foreach (var step in steps)
            {
                yield return Wait.Seconds(1);
                step();
            }
        }
    }

    static UserCollectAlbumPhotoList Entry(SpecCollectAlbum row, int found)
    {
        var entry = new UserCollectAlbumPhotoList { photo_id = row.id };
        // The pieces are numbered from 1 and capped at what the photo has, so asking for 10 of a
        // photo with 9 gives 1 to 9 and the date. With 0 found the range is empty and there is no
        // date.
        entry.Join(Enumerable.Range(1, Math.Min(found, row.max_piece_count)), found >= row.max_piece_count ? "2026/03/24" : null);
        return entry;
    }
}

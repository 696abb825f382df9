using System.Globalization;
using static Velmorra.Data.ResponsePacket_Login;

namespace Velmorra.Data;

/// <summary>The photo album. The server stores it; what it may not know yet is in <see cref="Dues"/> as well.</summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// The albums in which the player has found pieces; null until a login has brought them, since only the server has them all.
    /// </summary>
    public static List<UserCollectAlbumList>? AlbumList { get; private set; }

    /// <summary>The photo for which the player finds pieces now. Once all photos are complete, it stays the last one.</summary>
    public static SpecCollectAlbum? CurrentPhoto
    {
        get
        {
            var rows = SpecDataManager.Instance.GetAllCollectAlbum();
            int reached = (AlbumList ?? []).SelectMany(PhotosOf).Select(static photo => photo.photo_id).DefaultIfEmpty(1).Max();
            int at = rows.FindLastIndex(row => row.id <= reached);
            if (at >= 0 && at < rows.Count - 1 && IsComplete(rows[at])) at++;
            return at < 0 ? null : rows[at];
        }
    }

    public static void TakeAlbums(List<UserCollectAlbumList> albums)
    {
        AlbumList = albums;
        foreach (var lost in KnownAlbums.Missing(UserID, albums).ToList()) Dues.Keep(lost);
        foreach (var found in Dues.Of<FoundPieces>()) Show(found);
        KnownAlbums.Keep(UserID, albums);
        PlayEvent(EventType.AlbumChanged);
    }

    public static UserCollectAlbumList? GetAlbum(int album) => AlbumList?.Find(entry => entry.album_id == album);

    public static UserCollectAlbumPhotoList? GetPhoto(SpecCollectAlbum row) =>
        GetAlbum(row.album) is { } album ? PhotosOf(album).Find(photo => photo.photo_id == row.id) : null;

    public static bool IsComplete(SpecCollectAlbum row) => GetPhoto(row)?.Pieces.Length >= row.max_piece_count;

    /// <summary>
    /// A photo that is complete because its pieces were found on two devices. Its reward hasn't been paid yet.
    /// Null if there is no such photo.
    /// </summary>
    public static SpecCollectAlbum? JoinedPhoto =>
        SpecDataManager.Instance.GetAllCollectAlbum().Find(static row => IsComplete(row) && GetPhoto(row)!.completed_date == null);

    /// <summary>
    /// Adds a piece to a photo. The last piece sets the completion date of the photo, and the last photo sets that of the album.
    /// </summary>
    /// <param name="piece">
    /// The number of the piece, from 1. Leave it out for a photo that has all pieces and only lacks the date.
    /// </param>
    public static void AddPiece(SpecCollectAlbum row, params ReadOnlySpan<int> piece)
    {
        string today = PlayerNeeds.Clock.GetLocalNow().ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
        int[] pieces = [.. GetPhoto(row)?.Pieces ?? [], .. piece];
        bool isComplete = pieces.Length >= row.max_piece_count;
        bool fillsAlbum = isComplete && SpecDataManager.Instance.GetCollectAlbum(row.id + 1)?.album != row.album;
        var found = Dues.Of<FoundPieces>().Find(due => due.photo_info.photo_id == row.id) ?? new() { album_id = row.album, photo_info = { photo_id = row.id } };
        found.photo_info.Join(pieces, isComplete ? today : null);
        if (fillsAlbum) found.completed_date ??= today;
        Dues.Keep(found);
        Show(found);
        KnownAlbums.Keep(UserID, AlbumList!);
    }

    static void Show(FoundPieces found)
    {
        if (GetAlbum(found.album_id) is not { } album) AlbumList!.Add(album = new() { album_id = found.album_id });
        album.completed_date ??= found.completed_date;
        var photos = PhotosOf(album);
        if (photos.Find(entry => entry.photo_id == found.photo_info.photo_id) is not { } photo)
            photos.Add(photo = new() { photo_id = found.photo_info.photo_id });
        photo.Join(found.photo_info.Pieces, found.photo_info.completed_date);
    }

    static List<UserCollectAlbumPhotoList> PhotosOf(UserCollectAlbumList album) => album.user_collection_album_photo_list ??= [];
}

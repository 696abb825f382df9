using Velmorra.Engine.Storage;
using static Velmorra.Data.ResponsePacket_Login;

namespace Velmorra.Data;

/// <summary>The device's copy of the photo album, for a server that has lost its own.</summary>
static class KnownAlbums
{
    public static void Keep(int uid, List<UserCollectAlbumList> albums) => Preferences.SetString(Key(uid), Json.Write(albums));

    /// <summary>Moves the album of a player whose id has changed.</summary>
    public static void Move(int old, int uid)
    {
        if (!Preferences.Has(Key(old))) return;
        Preferences.SetString(Key(uid), Preferences.GetString(Key(old)));
        Preferences.Delete(Key(old));
    }

    /// <summary>Photos with pieces or a completion date that this device knows of and the server doesn't.</summary>
    public static IEnumerable<FoundPieces> Missing(int uid, List<UserCollectAlbumList> told) =>
        from album in SavedRecord.Read<List<UserCollectAlbumList>>(Key(uid))
        from photo in album.user_collection_album_photo_list ?? []
        let known = told.Find(other => other.album_id == album.album_id)?.user_collection_album_photo_list?.Find(other => other.photo_id == photo.photo_id)
        where known == null || photo.Pieces.Except(known.Pieces).Any() || known.completed_date == null && photo.completed_date != null
        select new FoundPieces { album_id = album.album_id, completed_date = album.completed_date, photo_info = photo };

    static string Key(int uid) => PerServer.Key($"Albums.{uid}");
}

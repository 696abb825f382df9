using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;
using static Velmorra.Data.ResponsePacket_Login;

namespace Velmorra.Server.Players;

/// <summary>Stores the players' photo albums. Pieces are added but never removed, so late or repeated requests do no harm.</summary>
sealed class AlbumService : Service, IGreeter
{
    /// <summary>The maximum number of photos of a player, and the maximum length of a date. The game never reaches these limits.</summary>
    const int MostPhotos = 200, LongestDate = 100;

    /// <summary>
    /// The maximum length of a photo's list of pieces. The game's own lists are shorter. Earlier servers accepted longer lists, so photos
    /// with such lists are deleted at login.
    /// </summary>
    const int LongestPieces = 1100;

    public override string Tables => """
        create table if not exists album (uid integer not null, album integer not null, completed text, primary key (uid, album)) without rowid;
        create table if not exists photo (uid integer not null, album integer not null, photo integer not null, pieces text not null, completed text, primary key (uid, album, photo)) without rowid;
        """;

    public override void AddTo(Routes routes) => routes.Add<RequestPacket_CollectAlbum>("user/setUserCollectionAlbum", Join);

    public void Greet(ResponsePacket_Login reply, Call call)
    {
        call.Data.Execute("delete from photo where uid = @0 and octet_length(pieces) > @1", call.Player, LongestPieces);
        reply.user_collection_album_list = call.Data.Read("select album, completed from album where uid = @0 order by album limit @1", row => new UserCollectAlbumList
        {
            album_id = row.GetInt32(0), completed_date = row.IsDBNull(1) ? null : row.GetString(1),
            user_collection_album_photo_list = ReadPhotos(call, row.GetInt32(0)),
        }, call.Player, MostPhotos);
    }

    static object Join(RequestPacket_CollectAlbum packet, Call call)
    {
        if (packet.photo_info is not { photo_id: > 0 } news || packet.album_id <= 0) throw new Refusal(Refusal.Unreadable, "No photo");
        if (packet.completed_date?.Length > LongestDate || news.completed_date?.Length > LongestDate) throw new Refusal(Refusal.Unreadable, "No date");
        var photo = ReadPhotos(call, packet.album_id).Find(entry => entry.photo_id == news.photo_id);
        if (photo == null && call.Data.Read("select count(*) from photo where uid = @0", row => row.GetInt32(0), call.Player)[0] >= MostPhotos)
            throw new Refusal(Refusal.TooLarge, "No game has so many photos");
        photo ??= new() { photo_id = news.photo_id };
        photo.Join(news.Pieces, news.completed_date);
        call.Data.Execute("insert into album values (@0, @1, @2) on conflict do update set completed = coalesce(completed, excluded.completed)",
            call.Player, packet.album_id, packet.completed_date);
        call.Data.Execute("insert or replace into photo values (@0, @1, @2, @3, @4)",
            call.Player, packet.album_id, photo.photo_id, photo.piece_id_list, photo.completed_date);
        return new object();
    }

    static List<UserCollectAlbumPhotoList> ReadPhotos(Call call, int album) =>
        call.Data.Read("select photo, pieces, completed from photo where uid = @0 and album = @1 order by photo limit @2", row => new UserCollectAlbumPhotoList
        {
            photo_id = row.GetInt32(0), piece_id_list = row.GetString(1), completed_date = row.IsDBNull(2) ? null : row.GetString(2),
        }, call.Player, album, MostPhotos);
}

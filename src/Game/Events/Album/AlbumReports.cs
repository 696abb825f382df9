using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>Tells the server which pieces of photos the player has found, until it has answered.</summary>
static class AlbumReports
{
    public static void Send()
    {
        foreach (var found in Dues.Of<FoundPieces>())
        {
            string? sent = found.photo_info.piece_id_list;
            // The player may find more pieces before the answer comes.
            NetworkRequest.RequestAlbumSave(found.album_id, found.completed_date, found.photo_info.completed_date != null, found.photo_info,
                _ => { if (found.photo_info.piece_id_list == sent) Dues.Settle(found); }, null);
        }
    }
}

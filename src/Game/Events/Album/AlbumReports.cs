using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>
/// Reports to the server which pieces of photos the player has found. Each report is kept and sent again until the server has replied.
/// </summary>
static class AlbumReports
{
    public static void Send()
    {
        foreach (var found in Dues.Of<FoundPieces>())
        {
            string? sent = found.photo_info.piece_id_list;
            // If the player finds more pieces before the reply comes, the report stays pending, since the server doesn't know those pieces.
            NetworkRequest.RequestAlbumSave(found.album_id, found.completed_date, found.photo_info.completed_date != null, found.photo_info,
                _ => { if (found.photo_info.piece_id_list == sent) Dues.Settle(found); }, null);
        }
    }
}

namespace Velmorra.Data;

/// <summary>
/// A photo of the album with all pieces that the player has found of it. It stays in <see cref="Dues"/> until the server knows them.
/// </summary>
public sealed class FoundPieces
{
    public int album_id;

    /// <summary>When the album was completed, if this photo was the last one in it; else null.</summary>
    public string? completed_date;
    public ResponsePacket_Login.UserCollectAlbumPhotoList photo_info = new();
}

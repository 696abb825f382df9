namespace Velmorra.Data;

/// <summary>A photo with all pieces that were found of it. It stands in <see cref="Dues"/> until the server has it so.</summary>
public sealed class FoundPieces
{
    public int album_id;

    /// <summary>Of the album, once this photo has filled it.</summary>
    public string? completed_date;
    public ResponsePacket_Login.UserCollectAlbumPhotoList photo_info = new();
}

using System.Globalization;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

public sealed partial class ResponsePacket_Login
{
    public sealed class UserCollectAlbumPhotoList
    {
        /// <summary>The most pieces that are kept of a photo: far more than any photo has.</summary>
        const int MostPieces = 100;

        public int photo_id;

        /// <summary>
        /// The numbers of the found pieces, counted from 1 and separated by commas, in the order in which they were found.
        /// </summary>
        public string? piece_id_list;
        public string? completed_date;

        [JsonIgnore]
        public int[] Pieces => [.. (piece_id_list ?? "").Split(',')
            .Select(static text => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int piece) ? piece : 0)
            .Where(static piece => piece > 0)];

        /// <summary>Adds the pieces that this photo lacks. Sets the completion date if the photo has none.</summary>
        public void Join(IEnumerable<int> pieces, string? completed)
        {
            piece_id_list = string.Join(',', Pieces.Union(pieces).Take(MostPieces).Select(static piece => piece.ToString(CultureInfo.InvariantCulture)));
            completed_date ??= completed;
        }
    }
}

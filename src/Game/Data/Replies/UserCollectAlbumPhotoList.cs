using System.Globalization;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

public sealed partial class ResponsePacket_Login
{
    public sealed class UserCollectAlbumPhotoList
    {
        /// <summary>Far more than any photo has.</summary>
        const int MostPieces = 100;

        public int photo_id;

        /// <summary>Counted from 1 and parted by commas, in the order in which they were found.</summary>
        public string? piece_id_list;
        public string? completed_date;

        [JsonIgnore]
        public int[] Pieces => [.. (piece_id_list ?? "").Split(',').Select(static text => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int piece) ? piece : 0).Where(static piece => piece > 0)];

        /// <summary>Learns what is new. A date once set stays.</summary>
        public void Join(IEnumerable<int> pieces, string? completed)
        {
            piece_id_list = string.Join(',', Pieces.Union(pieces).Take(MostPieces).Select(static piece => piece.ToString(CultureInfo.InvariantCulture)));
            completed_date ??= completed;
        }
    }
}

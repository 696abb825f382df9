using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>What several pages of the album show: the pieces found, and the player's signature.</summary>
static class AlbumLook
{
    /// <summary>The pieces of a photo that the player has found. Earlier photos count as complete.</summary>
    public static int[] Found(SpecCollectAlbum photo) =>
        PlayerDataManager.GetPhoto(photo)?.Pieces ?? (photo.id < PlayerDataManager.CurrentPhoto?.id ? [.. Enumerable.Range(1, photo.max_piece_count)] : []);

    /// <summary>Who has completed a photo or an album, and when: the player's name, with the date if it is known.</summary>
    public static string Signature(string? date) =>
        DateTime.TryParseExact(date, "yyyy/MM/dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? string.Create(Texts.Culture, $"{PlayerDataManager.NickName}, {day:d}")
            : PlayerDataManager.NickName;
}

using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>What the pages of the album have in common.</summary>
static class AlbumLook
{
    /// <summary>Of a photo before the current one all was found, whatever the record has kept of it.</summary>
    public static int[] Found(SpecCollectAlbum photo) =>
        PlayerDataManager.GetPhoto(photo)?.Pieces ?? (photo.id < PlayerDataManager.CurrentPhoto?.id ? [.. Enumerable.Range(1, photo.max_piece_count)] : []);

    /// <summary>By whom it was completed, and when.</summary>
    public static string Signature(string? date) =>
        DateTime.TryParseExact(date, "yyyy/MM/dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? string.Create(Texts.Culture, $"{PlayerDataManager.NickName}, {day:d}")
            : PlayerDataManager.NickName;
}

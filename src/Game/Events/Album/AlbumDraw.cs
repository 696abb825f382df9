using System.Globalization;
using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>
/// One draw from the photo album, which costs a ticket. The player owns the piece and its rewards at once. The animation only shows them.
/// </summary>
/// <param name="Piece">The number of the piece in its photo, from 1. 0 if only the box of a complete photo is opened.</param>
/// <param name="Rewards">What a duplicate or the photo's last piece brings. Empty for other pieces.</param>
public sealed record AlbumDraw(SpecCollectAlbum Photo, int Piece, bool IsNew, bool IsLast, List<SpecReward> Rewards) : IFromOutside
{
    /// <summary>Identifies the photo's reward box. The box is paid only once, even if two devices find the last piece.</summary>
    string IFromOutside.Key => $"photo:{Photo.id}";

    public static AlbumDraw Take()
    {
        var photo = PlayerDataManager.CurrentPhoto!;
        int piece = SpecDataManager.DrawPiece(photo);
        bool isNew = PlayerDataManager.GetPhoto(photo)?.Pieces.Contains(piece) != true;
        PlayerDataManager.ConsumeItem(ItemType.photo_album_ticket, ConsumeBy.Album);
        AppEventManager.SendAppEventTicketConsumed(1);
        if (isNew) PlayerDataManager.AddPiece(photo, piece);
        bool isLast = isNew && PlayerDataManager.IsComplete(photo);
        var draw = new AlbumDraw(photo, piece, isNew, isLast, isLast ? SpecDataManager.Instance.GetRewardBox(photo.reward_group_id) : isNew ? [] : [Lives()]);
        draw.Grant();
        return draw;
    }

    /// <summary>Opens the reward box of a photo that was completed by pieces from two devices. Null if there is no such photo.</summary>
    public static AlbumDraw? TakeJoined()
    {
        if (PlayerDataManager.JoinedPhoto is not { } photo) return null;
        PlayerDataManager.AddPiece(photo);
        var draw = new AlbumDraw(photo, 0, IsNew: true, IsLast: true, SpecDataManager.Instance.GetRewardBox(photo.reward_group_id));
        draw.Grant();
        return draw;
    }

    void Grant()
    {
        if (IsNew && Piece > 0) AppEventManager.SendAppEventPieceEared(string.Create(CultureInfo.InvariantCulture, $"{Photo.album}_{Photo.id}_{Piece}"));
        if (IsLast) AppEventManager.SendAppEventPieceFinish(string.Create(CultureInfo.InvariantCulture, $"{Photo.album}_{Photo.id}"));
        if (IsLast) PlayerDataManager.Receive(this, Rewards, EarnedBy.Default, "RewardByPhoto", Photo.id.ToString(CultureInfo.InvariantCulture));
        else PlayerDataManager.GetSaveItems(Rewards, EarnedBy.Talent, "RewardByPiece", (Piece - 1).ToString(CultureInfo.InvariantCulture));
        PlayerDataManager.SaveUserData(uploadServer: true);
        if (IsNew) AlbumReports.Send();
    }

    static SpecReward Lives() => new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = OptionDataManager.Default_PhotoAlbum_Heart };
}

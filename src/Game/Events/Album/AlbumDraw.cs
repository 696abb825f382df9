using System.Globalization;
using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>
/// What a ticket has turned up. The piece and all that it brings are the player's in the frame that takes the ticket; what is
/// seen afterwards only shows it.
/// </summary>
/// <param name="Piece">Counted from 1; 0 for none.</param>
/// <param name="Rewards">For a piece found twice, or for the last one of the photo.</param>
public sealed record AlbumDraw(SpecCollectAlbum Photo, int Piece, bool IsNew, bool IsLast, List<SpecReward> Rewards) : IFromOutside
{
    /// <summary>Of the box: a photo has one, whichever device has found its last piece.</summary>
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

    /// <summary>A photo whose pieces came together at a login, if there is one: only its box is still to be opened.</summary>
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

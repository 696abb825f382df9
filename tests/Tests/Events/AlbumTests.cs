using Velmorra.Data;
using Velmorra.Events;
using Velmorra.Tests.Data.User;
using Xunit;
using static Velmorra.Data.ResponsePacket_Login;

namespace Velmorra.Tests.Events;

/// <summary>Two albums, one of two photos and one of a single photo. The photos' boxes hold 10, 100 and 1000 coins.</summary>
public sealed class AlbumTests : PlayerTest
{
    const int Tickets = 50, Lives = 900;

    public AlbumTests()
    {
        Load(
            ("collect_album", """
                [{"id":1,"album":1,"max_piece_count":2,"reward_group_id":1,"probability":"1,1"},
                {"id":2,"album":1,"max_piece_count":2,"reward_group_id":2,"probability":"1,1"},
                {"id":3,"album":2,"max_piece_count":3,"reward_group_id":3,"probability":"1,1,1"}]
                """),
            ("reward", """[{"id":1,"group_id":1,"item_id":2,"reward_count":10},{"id":2,"group_id":2,"item_id":2,"reward_count":100},{"id":3,"group_id":3,"item_id":2,"reward_count":1000}]"""),
            ("item", """[{"id":22,"unlock_level":0}]"""));
        Start(new() { uid = 7, gid = 5, coin = 1, user_item_list = [new((int)ItemType.photo_album_ticket, Tickets)] });
        Login();
        PlayerDataManager.TakeAlbums([]);
    }

    /// <summary>Each draw takes a ticket and brings a new piece or unlimited lives; each full photo brings its box, once.</summary>
    [Fact]
    public void PhotosFillUpOneAfterTheOther()
    {
        int doubles = 0;
        for (int tickets = Tickets; tickets > 0; tickets--)
        {
            if (!AlbumDraw.Take().IsNew) doubles++;
            Assert.Equal(tickets - 1, PlayerDataManager.GetItemCount(ItemType.photo_album_ticket));
        }
        Assert.Equal((Tickets - 7, 1 + 1110), (doubles, PlayerDataManager.Coin));
        Assert.Equal(doubles * Lives, PlayerDataManager.RemainUnlimitedLifeSecond);
        Assert.Equal(3, PlayerDataManager.CurrentPhoto!.id);
        Assert.All(PlayerDataManager.AlbumList!, static album => Assert.NotNull(album.completed_date));
    }

    /// <summary>
    /// The server may lack pieces that this device has found, and have pieces from another device. The login must keep both.
    /// </summary>
    [Fact]
    public void ALoginKeepsWhatTheServerHasNotHeard()
    {
        while (PlayerDataManager.CurrentPhoto!.id == 1) AlbumDraw.Take();
        PlayerDataManager.TakeAlbums([new()
        {
            album_id = 1, user_collection_album_photo_list = [new() { photo_id = 1, piece_id_list = "2" }, new() { photo_id = 2, piece_id_list = "" }],
        }]);
        Assert.Equal([2, 1], PlayerDataManager.GetPhoto(SpecDataManager.Instance.GetCollectAlbum(1)!)!.Pieces);
        Assert.Equal(2, PlayerDataManager.CurrentPhoto!.id);
        Assert.Empty(PlayerDataManager.GetPhoto(PlayerDataManager.CurrentPhoto)!.Pieces);
    }

    /// <summary>Each of two devices has found half of a photo: the login that joins the halves brings its box, once.</summary>
    [Fact]
    public void APhotoFoundInHalvesPaysItsBoxOnce()
    {
        PlayerDataManager.TakeAlbums([new() { album_id = 1, user_collection_album_photo_list = [new() { photo_id = 1, piece_id_list = "2,1" }] }]);
        Assert.Equal(1, AlbumDraw.TakeJoined()?.Photo.id);
        Assert.Null(AlbumDraw.TakeJoined());
        Assert.Equal(1 + 10, PlayerDataManager.Coin);
        Assert.NotNull(Dues.Of<FoundPieces>().Single().photo_info.completed_date);
    }

    [Fact]
    public void ADateOnceSetStays()
    {
        var photo = new UserCollectAlbumPhotoList { photo_id = 1, piece_id_list = "3,1", completed_date = "2026/01/02" };
        photo.Join([1, 2], "2026/03/04");
        Assert.Equal(("3,1,2", "2026/01/02"), (photo.piece_id_list, photo.completed_date));
    }
}

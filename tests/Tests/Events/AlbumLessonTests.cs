using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Events;

public sealed class AlbumLessonTests : LobbyVisit
{
    const int EpisodesPage = 4;

    /// <summary>
    /// The game turns out to be offline during the lesson about the photo album, either on the way to the album or in it. The
    /// lesson must end and leave the lobby usable.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutAConnectionTheLobbyIsThePlayersAgain(bool isThere)
    {
        var server = new TaskCompletionSource<Uri?>();
        ReachabilityChecker.Server = server.Task;
        var player = Player(1, 1, 2, 3);
        player.gid = 30;
        player.user_item_list.Add(new((int)ItemType.photo_album_ticket, 1));
        Enter(player);
        PlayerDataManager.TakeAlbums([]);
        Lobby.Run(HomeSteps.Album()!);
        Frames(60);
        Assert.True(Lobby.isStartTutorial);

        if (isThere) GoToAlbum();
        server.SetResult(null);
        if (!isThere) GoToAlbum();
        Frames(120);

        Assert.Equal((false, true), (Lobby.isStartTutorial, Lobby.HasInput));
        Assert.Null(Scenes.Active.GetDown<Spotlight>());
    }

    [Fact]
    public void WhoHasFoundAPieceIsNotLedToTheFirst()
    {
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        var player = Player(1, 1, 2, 3);
        player.gid = 30;
        player.user_item_list.Add(new((int)ItemType.photo_album_ticket, 2));
        Enter(player);
        PlayerDataManager.TakeAlbums([]);
        Assert.NotNull(HomeSteps.Album());

        AlbumDraw.Take();

        Assert.Null(HomeSteps.Album());
    }

    /// <summary>
    /// An album can be chosen from the list or from the row of buttons. Each must show what was chosen in the other.
    /// </summary>
    [Fact]
    public void BothWaysToAnAlbumFollowEachOther()
    {
        Enter(Player(1));
        PlayerDataManager.TakeAlbums([]);
        var page = MNBts.Instance;
        page.OnClickAlbum(0);
        var list = page.Object.GetDown<DropDown>(inactiveToo: true)!;
        list.Selected = 2;
        Assert.Equal("3, Album 3, Album_Name_3", Shown());
        page.Object.GetAll<BtnChapter>(inactiveToo: true)[1].Click();
        Assert.Equal("2, Album 2, Album_Name_2", Shown());

        string Shown()
        {
            // Objects that were replaced are gone only at the end of the frame.
            Frames(1);
            return string.Join(", ", list.Selected + 1,
                page.Object.GetAll<BtnChapter>(inactiveToo: true).Single(static button => button.Label.Text.Length > 1).Label.Text,
                page.Object.GetAll<Label>(inactiveToo: true).Single(static label => label.Term?.StartsWith("Album_Name_") == true).Term);
        }
    }

    static void GoToAlbum()
    {
        Lobby.mnScroll.OnClickTab(EpisodesPage);
        Frames(120);
    }
}

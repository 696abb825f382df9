using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Events;

public sealed class AlbumLessonTests : LobbyVisit
{
    const int EpisodesPage = 4;

    /// <summary>On the way to the album, or while the button waits for the first piece.</summary>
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

    static void GoToAlbum()
    {
        Lobby.mnScroll.OnClickTab(EpisodesPage);
        Frames(120);
    }
}

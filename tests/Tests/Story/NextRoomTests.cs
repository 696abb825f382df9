/*
 * Completes the first room, whose jobs 1 to 6 are built, and notes from the sound hook which track
 * the game requests next.
 */
using Velmorra.App;
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class NextRoomTests : LobbyVisit
{
    [Fact]
    public void TheNextRoomBringsItsOwnMusic()
    {
        Enter(Player(1, 1, 2, 3, 4, 5, 6));
        string? heard = null;
        Audio.MusicOf = id => heard = MusicOfPlace.Find(id);

        Play(Jobs.CompleteEpisode);
        WaitUntil(() => heard != null);
        Assert.Equal("BGM_LOBBY_2", heard);
    }
}

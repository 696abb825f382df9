using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.App;

public class GameStartTests : GameTest
{
    [Fact]
    public void TheTitleLeadsToTheLobbyAndThePlayButtonIntoTheNextLevel()
    {
        // From a time when the record did not count levels.
        Preferences.SetInt("LevelReached", 4);
        Preferences.SetInt("Prologe", 1);
        DownloadForAnOlderVersion(level: 4);
        MainThread.Post(static () => GameStart.Open(Task.FromResult<Uri?>(null)));

        Wait(static () => SceneControlManager.IsIn(E_SCENE.Lobby) && !SceneControlManager.Instance.IsChanging);
        Assert.Equal((4, 3), (PlayerDataManager.Level, PlayerDataManager.Star));
        UIManagerLobby.Instance.OnClickPlay();
        Wait(static () => Scenes.Find<LevelDriver>()?.SwapAssistant is { isBoardInitialized: true });

        Assert.Equal(4, Scenes.Find<LevelDriver>()?.levelId);
        Assert.InRange(BoardManager.Instance.map.moves, 1, 98);
        Assert.NotNull(SpecDataManager.Instance.GetVersionSpec());
        Assert.True(PlayerDataManager.Coin > 0, "a new player begins with coins");
    }

    static void Wait(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Frames(1);
        return done();
    }, TimeSpan.FromSeconds(30)), "it takes too long");

    static void DownloadForAnOlderVersion(int level)
    {
        Preferences.SetString("SAVED_APP_VERSION_FOR_SPECDATA", "0.0.1");
        var record = MapDataLoader.Load(level)!;
        record.moves = 99;
        new MapDataSaver().Save(new[] { record }, saveInAssetsFolder: false, "");
    }
}

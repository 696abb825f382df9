using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.App;

public class GameStartTests : GameTest
{
    [Fact]
    public void TheTitleLeadsIntoTheReachedLevel()
    {
        Preferences.SetInt("LevelReached", 4);
        DownloadForAnOlderVersion(level: 4);
        MainThread.Post(static () => GameStart.Open(Task.FromResult<Uri?>(null)));

        bool opened = SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return Scenes.Find<LevelDriver>()?.SwapAssistant is { isBoardInitialized: true };
        }, TimeSpan.FromSeconds(30));

        Assert.True(opened, "no level is open for play");
        Assert.Equal(4, Scenes.Find<LevelDriver>()?.levelId);
        Assert.InRange(BoardManager.Instance.map.moves, 1, 98);
        Assert.NotNull(SpecDataManager.Instance.GetVersionSpec());
        Assert.True(PlayerDataManager.Coin > 0, "a new player begins with coins");
    }

    static void DownloadForAnOlderVersion(int level)
    {
        Preferences.SetString("SAVED_APP_VERSION_FOR_SPECDATA", "0.0.1");
        var record = MapDataLoader.Load(level)!;
        record.moves = 99;
        new MapDataSaver().Save(new[] { record }, saveInAssetsFolder: false, "");
    }
}

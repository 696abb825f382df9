using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Tools;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>The levels that the game is shipped with.</summary>
public class LevelFileTests : GameTest
{
    static GameJsonData? Shipped(int id)
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        return MapDataLoader.Load(id);
    }

    [Fact]
    public void EveryLevelCanBePlayedToItsEnd()
    {
        int id = 1;
        for (; Shipped(id) is { } level; id++)
        {
            var game = SimplePlayer.Play(level, seed: id);
            Assert.True(game.Trouble == "", $"level {id}: {game.Trouble}");
        }
        Assert.True(id > 40, $"level {id} is missing");
    }

    [Fact]
    public void TheSameSeedGivesTheSameGame()
    {
        var level = Shipped(12)!;
        var game = SimplePlayer.Play(level, 5);

        Assert.Equivalent(game, SimplePlayer.Play(level, 5), strict: true);
        Assert.NotEqual(game.Open, SimplePlayer.Play(level, 6).Open);
    }
}

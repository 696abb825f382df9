/*
 * Lets SimplePlayer play each shipped level with its own number as the seed, and checks that a
 * game depends on its seed alone.
 */
using Velmorra.Data;
using Velmorra.Tools;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>The levels that the game is shipped with.</summary>
public class LevelFileTests : GameTest
{
    [Fact]
    public void EveryLevelCanBePlayedToItsEnd()
    {
        int id = 1;
        for (; MapDataLoader.Load(id) is { } level; id++)
        {
            var game = SimplePlayer.Play(level, seed: id);
            Assert.True(game.Trouble == "", $"level {id}: {game.Trouble}");
        }
        // The loop ends at the first number that doesn't load, so this demands at least levels 1
        // to 40.
        Assert.True(id > 40, $"level {id} is missing");
    }

    [Fact]
    public void TheSameSeedGivesTheSameGame()
    {
        var level = MapDataLoader.Load(12)!;
        var game = SimplePlayer.Play(level, 5);

        Assert.Equivalent(game, SimplePlayer.Play(level, 5), strict: true);
        Assert.NotEqual(game.Open, SimplePlayer.Play(level, 6).Open);
    }
}

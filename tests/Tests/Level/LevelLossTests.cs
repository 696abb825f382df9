/*
 * Plays one level over and over against a test server and checks what each attempt did to the
 * player's saved progress. Every round starts the game, notes lives, stars and level, lets a
 * random player tap for a random time, and ends the game wherever it stands. A second start then
 * reads the state again, so the comparison covers only what outlived the restart.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Tests.App;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class LevelLossTests : ServerTest
{
    /// <summary>
    /// The upper bound of Random.Next is exclusive, so an attempt gets 2 to 2399 steps.
    /// </summary>
    const int Attempts = 12, LongestLife = 2400;

    /// <summary>Levels are won, lost, given up or quit, and the program may die at any moment on the way.</summary>
    [Fact]
    public void EveryAttemptCostsALifeOrBringsAStar()
    {
        var server = StartServer();
        Preferences.SetInt("Prologe", 1);
        Preferences.SetBool("InitDialog", true);
        int seed = Environment.TickCount, ends = 0;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            var random = new Random(seed + attempt);
            StartGame(server, static () => IsLoggedIn && SceneControlManager.IsIn(E_SCENE.Lobby) && !SceneControlManager.Instance.IsChanging);
            // Refilled each round, since twelve attempts could cost more than five lives.
            PlayerDataManager.SetLife(5);
            var before = State();
            Begin(isEasy: attempt % 2 == 0);
            var player = new TappingPlayer(seed + attempt);
            int life = random.Next(2, LongestLife);
            for (int frame = 0; frame < life && !IsDecided; frame++) Play(player.Play);
            if (IsDecided) ends++;
            EndGame();

            StartGame(server, static () => IsLoggedIn);
            var after = State();
            // From (5, 0, 12), only (4, 0, 12) or (5, 1, 13) passes.
            Assert.True(after == (before.Life - 1, before.Star, before.Level) || after == (before.Life, before.Star + 1, before.Level + 1),
                $"seed {seed}, attempt {attempt}: {before} became {after}");
            EndGame();
        }
        // Without this, the test could pass although every attempt was cut off midway.
        Assert.True(ends > 0, "no attempt came to its end");
    }

    static (int Life, int Star, int Level) State() => (PlayerDataManager.Life, PlayerDataManager.Star, PlayerDataManager.Level);

    static void Begin(bool isEasy)
    {
        var record = MapDataLoader.Load(12)!;
        record.moves = 4;
        record.missions = isEasy ? "N:R:3" : "N:R:40";
        CorvaltonIngameManager.gameStartMapData = record;
        SceneControlManager.Instance.LoadScene(E_SCENE.Game);
        // A default DateTime has year 1, so this waits until the start time is set.
        PlayUntil(static () => CorvaltonIngameManager.Current?.gameStartTime.Year > 1);
        Frames(1);
    }

    /// <summary>Whether the attempt is over. The test stops playing then, since the next attempt would count as well.</summary>
    static bool IsDecided => PopupManager.Instance.GetCurrentPopup() is PopupGameStart || SceneControlManager.Instance.IsChanging;
}

/*
 * Follows a new start of the game through the title to the lobby and into a level, and checks the
 * question about the terms of service. Preferences and settings are prepared before GameStart.Open
 * is posted to the main thread, since opening reads them; PlayUntil then runs the game until the
 * awaited state is there.
 */
using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.App;

public class GameStartTests : GameTest
{
    [Fact]
    public void TheTitleLeadsToTheLobbyAndThePlayButtonIntoTheNextLevel()
    {
        // An earlier version kept the player's level here, not in the record.
        Preferences.SetInt("LevelReached", 4);
        Preferences.SetInt("Prologe", 1);
        DownloadForAnOlderVersion(level: 4);
        MainThread.Post(static () => GameStart.Open(Task.FromResult<Uri?>(null)));

        EnterNextLevel();

        Assert.Equal((4, 3), (PlayerDataManager.Level, PlayerDataManager.Star));
        Assert.Equal(4, CorvaltonIngameManager.Current?.outGameLevel);
        // The saved copy of level 4 has 99 moves, so a count up to 98 proves that the shipped
        // level was loaded instead.
        Assert.InRange(BoardManager.Instance.map.moves, 1, 98);
        Assert.NotNull(SpecDataManager.Instance.GetVersionSpec());
        Assert.True(PlayerDataManager.Coin > 0, "a new player begins with coins");
    }

    /// <summary>
    /// The game doesn't start before the player agrees to the terms. Reading them in the browser, in the game's language, isn't
    /// agreeing. Whoever has agreed isn't asked again.
    /// </summary>
    [Theory]
    [InlineData("de", "?lang=de")]
    [InlineData("fr", "")]
    public void WhereThereAreTermsOfServiceNobodyPlaysBeforeAgreeing(string system, string query)
    {
        GameSettings.Current.termsPage = "https://game.example/terms";
        SystemLanguage.Use(system);
        Uri? read = null;
        // The assignment inside the comparison records the page; the result is true, as if the
        // browser had opened it.
        Browser.Opener = page => Task.FromResult((read = page) == page);
        MainThread.Post(static () => GameStart.Open(Task.FromResult<Uri?>(null)));
        PlayUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupAsk);
        var ask = (PopupAsk)PopupManager.Instance.GetCurrentPopup()!;
        Play(ask.SelectNo);
        // Leaves the game time to go on wrongly; the very same popup must still be up afterwards.
        Frames(300);
        Assert.Equal(($"https://game.example/terms{query}", ask), (read?.AbsoluteUri, PopupManager.Instance.GetCurrentPopup()));
        Assert.False(PlayerDataManager.isLoginSuccess);

        Play(ask.SelectYes);
        PlayUntil(static () => PlayerDataManager.isLoginSuccess);
        Assert.True(Preferences.GetBool("AGREE_TERMS"));
    }

    static void DownloadForAnOlderVersion(int level)
    {
        // Marks the saved data as belonging to version 0.0.1, which makes the map written below
        // outdated.
        Preferences.SetString("SAVED_APP_VERSION_FOR_SPECDATA", "0.0.1");
        var record = MapDataLoader.Load(level)!;
        record.moves = 99;
        new MapDataSaver().Save(new[] { record }, saveInAssetsFolder: false, "");
    }
}

/*
 * Calls the testers' shortcuts directly and checks what they change in the lobby and in a level.
 * The first test makes the same calls with the staging flag off and then on, so the first pass
 * must leave the room as it was for the second. The other test ends a level by a shortcut and
 * looks at the record.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Net;
using Velmorra.Story;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Lobby;

/// <summary>What testers can do, and players can't.</summary>
public sealed class CheatTests : LobbyVisit
{
    [Fact]
    public void OnAStagingServerRoomsAreBuiltBegunAgainAndLevelsEndedAndNowhereElse()
    {
        Enter(Player(1, 1, 3));
        ServerLinks.Fill();
        foreach (bool isStaging in new[] { false, true })
        {
            PlayerDataManager.buildInfo = new() { is_staging = isStaging ? 1 : 0 };
            Play(PlayerDataManager.TestSimple);
            Play(PlayerDataManager.CheatProbAll);
            PlayerDataManager.SetChangeCheatSpeed(0.5f);
            Assert.Equal(isStaging ? 0.5f : 0.25f, PlayerDataManager.GetCheateSpeed());
            Assert.Equal(isStaging ? [-1, 1, 3, 2, 4, 5] : [-1, 1, 3], Props);
            Assert.Equal(isStaging, Scenes.Active.GetAll<UIAlert>().Exists(static toast => toast.Text.Contains("connection")));
            // Only the pass without staging tries this, because with staging the episode would
            // really change and spoil the next check.
            if (!isStaging) Play(() => PlayerDataManager.ChagneEpisode(2));
            Assert.Equal(1, PlayerDataManager.CurrentEpisode);
        }
        Assert.Single(Jobs.SearchNextBuildIndex());

        // An episode beyond the last must be ignored, so the valid change after it still leads to
        // episode 2.
        PlayerDataManager.ChagneEpisode(PlayerDataManager.maxEpisode + 1);
        Play(() => PlayerDataManager.ChagneEpisode(2));
        WaitUntil(static () => !SceneControlManager.Instance.IsChanging && PopupManager.Instance.GetCurrentPopup() is PopupDialog);
        Assert.Equal((2, 2), (PlayerDataManager.CurrentEpisode, Room.currentEpisode));
        Assert.Equal([-1], Props);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALevelEndsAtOnce(bool isWon)
    {
        Enter(Player(1, 1));
        ServerLinks.Fill();
        PlayerDataManager.buildInfo = new() { is_staging = 1 };
        LevelScene.Build(Scenes.Active, 5, MapDataLoader.Load(5));
        WaitUntil(static () => CorvaltonIngameManager.Current is { SwapAssistant.isBoardInitialized: true });

        // Pressed twice, it still counts once.
        for (int i = 0; i < 2; i++) Play(isWon ? PlayerDataManager.CheatClear : PlayerDataManager.CheatFail);
        WaitUntil(() => isWon ? PlayerDataManager.Level == 6 : PopupManager.Instance.GetCurrentPopup() is PopupGameNoMove);
        // A win counted twice would give level 7 and 140 stars. A loss leaves both numbers alone.
        Assert.Equal((isWon ? 6 : 5, isWon ? 139 : 138), (PlayerDataManager.Level, PlayerDataManager.Star));
    }

    static IEnumerable<int> Props => PlayerDataManager.GetEpisodeListData().Select(static record => record.prop_id);
}

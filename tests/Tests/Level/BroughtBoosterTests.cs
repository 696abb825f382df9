/*
 * Checks when a chosen booster leaves the player's stock and that it reaches the board, by driving
 * the real lobby and level through the helpers of `ServerTest`. Each test writes a saved record
 * first, enters the lobby, starts a level from the start popup and then compares the item counts
 * with the special blocks on the board. `Begin` opens that popup and `Bring` chooses the rocket in
 * it, so a second try, where the popup opens by itself, calls only `Bring`. `isPreboosterCreated`
 * marks the moment from which the results can be read.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Level;

/// <summary>The player chooses a rocket for the next level, and something happens while the level loads.</summary>
public sealed class BroughtBoosterTests : ServerTest
{
    /// <summary>
    /// At `Introduced` the rocket can be chosen with none owned: that row expects 0 left and still
    /// 1 placed.
    /// </summary>
    const int Introduced = 7, Later = 12;

    public enum Event { None, WindowCloses, UsedUpElsewhere, UnlimitedTimeEnds, LevelIsTriedAgain }

    [Theory]
    [InlineData(Later, 2, Event.None, 1, 1)]
    [InlineData(Later, 2, Event.WindowCloses, 2, 0)]
    [InlineData(Later, 1, Event.UsedUpElsewhere, 0, 0)]
    [InlineData(Later, 2, Event.UnlimitedTimeEnds, 2, 1)]
    [InlineData(Later, 3, Event.LevelIsTriedAgain, 1, 1)]
    [InlineData(Introduced, 0, Event.None, 0, 1)]
    public void ItIsTakenOnceTheLevelBegins(int number, int owned, Event during, int left, int placed)
    {
        // The record has to be saved before `EnterLobby`, since the game starts from it.
        Preferences.SetString("UserData", Json.Write(new UserData
        {
            gid = number, coin = 1, life = 5, nickname = "Ann",
            user_item_list = [new((int)ItemType.PreBoosterHBomb, owned)],
        }));
        foreach (string seen in new[] { "Prologe", "InitDialog", "InitTutorial", "PreBoosetTutorial" }) Preferences.SetInt(seen, 1);
        Preferences.Flush();
        EnterLobby();
        // Granted before the rocket is chosen, so that the choice is made under unlimited time.
        // The two owned rockets must then stay untouched, even though the time ends during
        // loading.
        if (during == Event.UnlimitedTimeEnds)
            Play(static () => PlayerDataManager.GainItem(ItemType.PreBoosterHBombUnlimitedSec, 1000, EarnedBy.Default, "", ""));

        Begin();
        switch (during)
        {
            // The booster must not be paid for yet, so both rockets are still there after a
            // restart. No level runs by then, so the case returns before the board is looked at.
            case Event.WindowCloses:
                Frames(5);
                Play(AppSignals.CloseWindow);
                EndGame();
                EnterLobby();
                Assert.Equal(left, PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb));
                return;
            // The only rocket is gone before the level begins. The level must still start, with
            // nothing placed and the count at 0 rather than below it.
            case Event.UsedUpElsewhere:
                Play(static () => PlayerDataManager.SetItemCount(ItemType.PreBoosterHBomb, 0));
                break;
            case Event.UnlimitedTimeEnds:
                Play(static () => PlayerDataManager.SetItemCount(ItemType.PreBoosterHBombUnlimitedSec, 0));
                break;
            // Each try costs a rocket: 3 owned, 2 after the first level begins, 1 after the
            // second. The board holds only the second one.
            case Event.LevelIsTriedAgain:
                PlayUntil(static () => CorvaltonIngameManager.Current is { isPreboosterCreated: true });
                Play(static () => CorvaltonIngameManager.Current!.Surrender("Quit"));
                PlayUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupGameStart);
                Bring();
                // Waits for the first level's flag to go away. Otherwise the wait after the switch
                // could end at once on the old level.
                PlayUntil(static () => CorvaltonIngameManager.Current is not { isPreboosterCreated: true });
                break;
        }
        PlayUntil(static () => CorvaltonIngameManager.Current is { isPreboosterCreated: true });

        Assert.Equal((left, placed), (PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb), BoardManager.Instance.GetSpecialBlocks().Count));
    }

    /// <summary>
    /// The player chooses two boosters, and gets one more for watching a video. If the window closes before the level begins, the
    /// player must keep all of them.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 4)]
    public void AVideosBoosterIsThePlayersFromItsEnd(bool windowCloses, int left)
    {
        // Three owned and one from the video make 4. If the level begins, two chosen and the
        // video's one are used, which leaves 1 and puts 3 on the board.
        ItemType[] kinds = [ItemType.PreBoosterHBomb, ItemType.PreBoosterSimpleBomb, ItemType.PreBoosterRainbow];
        Preferences.SetString("UserData", Json.Write(new UserData
        {
            gid = 30, coin = 1, life = 5, nickname = "Ann",
            user_item_list = [.. kinds.Select(static kind => new UserItemData_Real((int)kind, 1))],
        }));
        foreach (string seen in new[] { "Prologe", "InitDialog", "InitTutorial", "PreBoosetTutorial" }) Preferences.SetInt(seen, 1);
        Preferences.Flush();
        var server = StartServer();
        EnterLobby(server);
        // Stands in for a video that is watched to its end: the reward comes before the close,
        // both within the call.
        AdNetworkManager.Instance.AdNetworkInit(static (reward, close) =>
        {
            reward();
            close();
            return true;
        });
        PlayUntil(static () => AdNetworkManager.Instance.CanViewRewardedAd(checkRewardedVideoReady: true));
        Play(static () => PopupGameStart.Open());
        Frames(30);
        var panel = PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<GameStartPanel>()!;
        foreach (var own in panel.GetAll<ItemToggle>().Take(2)) Play(own.Click);

        Play(panel.OnClickGameStartWithAd);
        // The scene change has begun but the level has not, which is the moment at which the
        // window closes.
        PlayUntil(static () => SceneControlManager.Instance.IsChanging);
        if (windowCloses)
        {
            Play(AppSignals.CloseWindow);
            EndGame();
            EnterLobby(server);
        }
        else PlayUntil(static () => CorvaltonIngameManager.Current is { isPreboosterCreated: true });

        // Sums over the kinds, so it doesn't matter which one the video gave.
        Assert.Equal(left, kinds.Sum(PlayerDataManager.GetItemCount));
        if (!windowCloses) Assert.Equal(3, BoardManager.Instance.GetSpecialBlocks().Count);
    }

    static void EnterLobby(Uri? server = null) =>
        StartGame(server, static () => UIManagerLobby.IsLive && !SceneControlManager.Instance.IsChanging && PlayerDataManager.isLoginSuccess);

    static void Begin()
    {
        Play(static () => PopupGameStart.Open());
        Bring();
    }

    static void Bring()
    {
        Frames(30);
        var popup = PopupManager.Instance.GetCurrentPopup()!.Object;
        var rocket = popup.GetAll<ItemToggle>().Find(static toggle => toggle.ItemType == ItemType.PreBoosterHBomb)!;
        // Clicks only if the rocket is off, because a toggle that is already on must stay on.
        if (!rocket.IsOn) Play(rocket.Click);
        Assert.True(rocket.IsOn);
        Play(popup.GetDown<GameStartPanel>()!.OnClickGameStart);
    }
}

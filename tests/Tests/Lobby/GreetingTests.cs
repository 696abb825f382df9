/*
 * Checks which single message a returning player gets in the lobby, and that it waits for an open
 * popup. The theory saves a record, lets the time away count, starts the lobby and reads the first
 * toast.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class GreetingTests : LobbyVisit
{
    /// <summary>
    /// The greeting tells of a lost life or streak. If there is no loss, it tells of today's gift. A life that has come back since
    /// isn't a loss. Lives above the cap don't come back by themselves.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 5, 0, "Lobby_LifeLost")]
    [InlineData(true, 2, 5, 0, "Lobby_LifeAndStreakLost")]
    [InlineData(true, 2, 0, 0, "Lobby_StreakLost")]
    [InlineData(true, 0, 0, 0, "Lobby_GiftToday")]
    [InlineData(false, 2, 5, 0, "Lobby_GiftToday")]
    [InlineData(true, 0, 5, 1, "Lobby_GiftToday")]
    [InlineData(true, 2, 3, 1, "Lobby_StreakLost")]
    [InlineData(true, 0, 9, 1, "Lobby_LifeLost")]
    public void WhoStartsTheGameIsToldOneThing(bool hasLeftALevel, int giftsAtStake, int lives, int hoursAway, string told)
    {
        var player = Player(1);
        (player.need_life_reduce_on_start, player.gifts_at_stake, player.life) = (hasLeftALevel, giftsAtStake, lives);
        // The time away is what may bring a life back: with 5 lives and one hour the loss is
        // undone, with 9 it stays.
        player.game_pause_timestamp = DateTimeOffset.UtcNow.AddHours(-hoursAway).ToUnixTimeSeconds();
        Preferences.SetString("UserData", Json.Write(player));
        SpecDataManager.Instance.LoadLocalSpecData();
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.LifeTimeTick();
        Start();
        // A gift is due in all rows, so the rows that tell of a loss also show that a loss goes
        // before the gift.
        HomeSteps.IsGiftDue = static () => true;
        WaitUntil(static () => Scenes.Active.GetDown<UIAlert>() != null);
        Assert.Equal(Texts.Get(told), Scenes.Active.GetDown<UIAlert>()!.Text);
    }

    [Fact]
    public void ALossIsToldOnceThePopupBeforeItHasClosed()
    {
        var player = Player(1);
        (player.need_life_reduce_on_start, player.game_pause_timestamp) = (true, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        // The handler is added before the lobby exists, so the popup can come as soon as the lobby
        // is live, ahead of the message.
        GameLoop.FrameEnded += OpenPopup;
        Enter(player);
        Frames(200);
        // The message must still be missing after 200 frames, or it didn't wait for the popup.
        Assert.Null(Scenes.Active.GetDown<UIAlert>());

        Play(PopupManager.Instance.GetCurrentPopup()!.OnPopupClose);

        WaitUntil(static () => Scenes.Active.GetDown<UIAlert>() != null);
        Assert.Equal(Texts.Get("Lobby_LifeLost"), Scenes.Active.GetDown<UIAlert>()!.Text);

        static void OpenPopup()
        {
            if (!UIManagerLobby.IsLive) return;
            // The handler removes itself, so only one popup is opened.
            GameLoop.FrameEnded -= OpenPopup;
            MainThread.Post(static () => PopupGameStart.Open());
        }
    }
}

using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class GreetingTests : LobbyVisit
{
    /// <summary>What a life was lost for comes before what there is to win.</summary>
    [Theory]
    [InlineData(true, 0, 5, "Lobby_LifeLost")]
    [InlineData(true, 2, 5, "Lobby_LifeAndStreakLost")]
    [InlineData(true, 2, 0, "Lobby_StreakLost")]
    [InlineData(true, 0, 0, "Lobby_GiftToday")]
    [InlineData(false, 2, 5, "Lobby_GiftToday")]
    public void WhoStartsTheGameIsToldOneThing(bool hasLeftALevel, int giftsAtStake, int lives, string told)
    {
        var player = Player(1);
        (player.need_life_reduce_on_start, player.gifts_at_stake, player.life) = (hasLeftALevel, giftsAtStake, lives);
        player.game_pause_timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Enter(player);
        HomeSteps.IsGiftDue = static () => true;
        WaitUntil(static () => Scenes.Active.GetDown<UIAlert>() != null);
        Assert.Equal(Texts.Get(told), Scenes.Active.GetDown<UIAlert>()!.Text);
    }
}

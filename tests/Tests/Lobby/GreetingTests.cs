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
    [InlineData(true, 5, "Lobby_LifeLost")]
    [InlineData(true, 0, "Lobby_GiftToday")]
    [InlineData(false, 5, "Lobby_GiftToday")]
    public void WhoStartsTheGameIsToldOneThing(bool hasLeftALevel, int lives, string told)
    {
        var player = Player(1);
        (player.need_life_reduce_on_start, player.life) = (hasLeftALevel, lives);
        Enter(player);
        HomeSteps.IsGiftDue = static () => true;
        WaitUntil(static () => Scenes.Active.GetDown<UIAlert>() != null);
        Assert.Equal(Texts.Get(told), Scenes.Active.GetDown<UIAlert>()!.Text);
    }
}

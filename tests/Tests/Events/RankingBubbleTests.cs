using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Gallery;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Events;

public sealed class RankingBubbleTests : GameTest
{
    /// <summary>
    /// The player's own row is fixed at the lower edge of the ranking, outside the scrolled list. A click on this row must offer a
    /// look at the player's team, as in any other row.
    /// </summary>
    [Fact]
    public void ThePlayersOwnRowLeadsToTheirTeamToo()
    {
        GalleryScene.Find("rankings/players").Enter();
        Frames(90);
        PlayerDataManager.guild_id = 3;
        var page = MNRanking.Instance.Object;
        var list = page.GetDown<ScrollView>()!;
        var row = page.GetAll<RankingSlot>().Find(static slot => slot is { isShowSlot: true, Object.IsRunning: true })!;
        list.Velocity = new(0, 900);

        ((Button)row.Object).Click();
        Frames(30);

        var look = page.GetAll<Button>().Find(static button => button is { IsRunning: true, Label.Term: "Team_Look" });
        Assert.NotNull(look);
        Assert.True(look.ToScreen(look.Corner).Y > LobbyTabs.BarHeight);
        Assert.Equal(default, list.Velocity);
    }
}

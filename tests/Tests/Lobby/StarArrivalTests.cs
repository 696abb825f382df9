/*
 * Checks that the star counter lags behind the player's data while a star is on its way, and
 * follows the data directly once it has landed.
 */
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class StarArrivalTests : GameTest
{
    [Fact]
    public void CounterRisesWhenStarHasArrived()
    {
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.GainStar(3, EarnedBy.Test);
        var counter = StarPanel.Build(null);
        var canvas = Enter(new Rect { Components = { new Canvas() }, Children = { counter } });
        Frames(2);

        canvas.Get<Canvas>()!.Run(StarArrival.Show(counter));
        // The data already holds 3 stars, but the counter must still show 2 here, because the star
        // hasn't landed yet.
        Frames(30);
        Assert.Equal("2", counter.Number.Text);
        Frames(90);
        Assert.Equal("3", counter.Number.Text);

        PlayerDataManager.GainStar(1, EarnedBy.Test);
        Assert.Equal("4", counter.Number.Text);
    }
}

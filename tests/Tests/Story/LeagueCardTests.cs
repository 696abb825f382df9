using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>The page of all rooms ends with a card for the league.</summary>
public sealed class LeagueCardTests : LobbyVisit
{
    const int Last = 4;

    sealed class Season : IPlayerCalendar
    {
        public double VersionLeagueSeconds => 3600;
        public double LeagueSeconds => PlayerDataManager.leagueEventData == null ? 0 : 3600;
    }

    /// <summary>
    /// Whoever still builds the last room sees a lock on the card; whoever may join sees a button. For a player who is in the
    /// league, the page opens at its card.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void ItsCardOpensWithItsDoors(bool isDone, bool isIn)
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        PlayerNeeds.Calendar = new Season();
        var player = Player(Last, [.. SpecDataManager.Instance.GetEpisodeJobSpecList(Last).Take(isDone ? 9 : 5).Select(static job => job.prob_id)]);
        player.gid = SpecDataManager.Instance.GetVersionSpec()!.max_level + 1;
        Enter(player);
        if (isIn)
        {
            PlayerDataManager.leagueEventData = new(1, 1, 0, 1, 0, 0, null, null);
            Lobby.RefreshLeague();
        }
        Lobby.mnScroll.OnClickTab(ScrollManager.Episodes);
        Frames(60);

        var card = Lobby.Object.GetAll<Panel>().Find(static panel => panel is { Name: "League", IsRunning: true })!;
        var go = card.GetAll<Button>().Find(static button => button.Name == "Go");
        Assert.Equal(isDone, go != null);
        float foot = card.ToScreen(card.Corner).Y;
        Assert.Equal(isIn, foot > 0);
        go?.Click();
        Frames(60);
        Assert.Equal(isDone ? ScrollManager.Home : ScrollManager.Episodes, Lobby.mnScroll.CurrentTabIndex);
    }
}

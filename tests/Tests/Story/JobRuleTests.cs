using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>A room of eight jobs, with a box at the third and the sixth.</summary>
public sealed class JobRuleTests : LobbyVisit
{
    [Fact]
    public void ANewPlayerCanDoTheFirstJobOnly()
    {
        Open(new() { gid = 2, coin = 1, star = 1 });
        Assert.Equal(-1, Assert.Single(PlayerDataManager.GetEpisodeListData()).prop_id);
        Assert.Equal([1], OpenJobs());
    }

    [Theory]
    [InlineData(new[] { 1 }, new[] { 2, 3, 4, 5, 6, 7 })]
    [InlineData(new[] { 1, 5, 4 }, new[] { 2, 3, 6, 7 })] // in whatever order they were built
    [InlineData(new[] { 1, 2, 3, 4, 5, 6, 7 }, new[] { 8 })] // the last one waits for all
    [InlineData(new[] { 4, 5 }, new[] { 3, 4, 5, 6, 7 })] // the first job is missing, so these count as jobs 1 and 2
    public void JobsAreOpenOnceTheOnesBeforeAreDone(int[] built, int[] open)
    {
        var player = Player(1, built);
        // A server may send the record in any order.
        player.user_episode_list.Reverse();
        Open(player);
        Assert.Equal(open, OpenJobs());
        Assert.Equal(built.Length, Jobs.listProbInfodData.Count(record => record.prop_id > 0));
    }

    [Theory]
    [InlineData(2, "2/3")]
    [InlineData(3, "3/6")]
    [InlineData(6, "6/8")]
    public void TheBarLeadsToTheNextBoxThatIsNotReached(int built, string shown)
    {
        Open(Player(1, [.. Enumerable.Range(1, built)]));
        Lobby.InitProbData();
        Assert.Equal(shown, Scenes.Active.GetAll<Rect>().Find(part => part.Name == "EpisodeProgress")!.GetDown<Label>()!.Text);
    }

    [Fact]
    public void TheBadgeCountsWhatTheStarsPayForTogether()
    {
        var player = Player(1, 1);
        player.star = 10;
        Open(player);
        // The jobs cost 6, 5 and 4 stars: the second is too dear after the first, the third isn't.
        SpecDataManager.Instance.specData.job!.RemoveAll(job => job.prob_id is > 4);
        Jobs.GetJobData();
        Assert.Equal(2, Jobs.CheckNoti());
    }

    static int[] OpenJobs() => [.. Jobs.SearchNextBuildIndex().Select(job => job.prob_id)];

    static void Open(UserData player)
    {
        Enter(player);
        int[] prices = [1, 6, 5, 4, 2, 2, 2, 2];
        int episode = PlayerDataManager.CurrentEpisode;
        SpecDataManager.Instance.specData.job =
        [
            .. Enumerable.Range(1, 8).Select(prop => new SpecEpisodeJobData
            {
                id = prop, episode_id = episode, prob_id = prop, type = "Room", star = prices[prop - 1], reward_group_id = prop is 3 or 6 ? 1021 : 0,
                precede_build_id = prop switch { 1 => "-1", 8 => "2,3,4,5,6,7", _ => "1" },
            }),
        ];
        Jobs.GetJobData();
    }
}

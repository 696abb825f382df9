using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>The pass at the end of a month. The clock starts in March 2024.</summary>
public class SeasonPassTests : PlayerTest
{
    public SeasonPassTests()
    {
        Load(
            ("season_pass", """[{"id":0,"reward_group_id":1,"pass_reward_group_id":2},{"id":1,"goal_value":10,"reward_group_id":3,"pass_reward_group_id":4}]"""),
            ("reward", """[{"group_id":1,"item_id":2,"reward_count":10},{"group_id":2,"item_id":2,"reward_count":20},{"group_id":3,"item_id":2,"reward_count":30},{"group_id":4,"item_id":2,"reward_count":40}]"""));
        Start(new() { uid = 7, gid = 40, coin = 1 });
        Login(offline: true);
        Assert.False(PlayerDataManager.IsResetSeasonData());
        PlayerDataManager.GainSeasonPassKey(12);
        PlayerDataManager.GainSeasonPass(1, true);
    }

    [Theory]
    [InlineData(false, new[] { 10, 30 })]
    [InlineData(true, new[] { 10, 30, 40 })]
    public void RewardsThatWereNotClaimedArePaidAfterTheMonthAlsoAfterARestart(bool owned, int[] coins)
    {
        if (owned) BuyPass();
        clock.Utc = clock.Utc.AddMonths(1);
        Assert.True(PlayerDataManager.IsResetSeasonData());
        Assert.False(PlayerDataManager.IsResetSeasonData());
        EndFrame();
        Restart();
        Assert.True(PlayerDataManager.IsResetSeasonData());

        Assert.Equal((1, 12, owned), (PlayerDataManager.SeasonPass, PlayerDataManager.SeasonPassKey, PlayerDataManager.IsSeasonPass));
        Assert.Equal(coins, PlayerDataManager.ResetFindMonthItemData().Select(reward => reward.reward_count));

        PlayerDataManager.CompleteSeasonPassPayout();

        Assert.Equal((1, false), (PlayerDataManager.GetSeasonStep(), PlayerDataManager.IsSeasonPass));
        Assert.Empty(PlayerDataManager.ResetFindMonthItemData());
        Assert.False(PlayerDataManager.IsResetSeasonData());
        Assert.Equal(1, PlayerDataManager.GetSeasonPassRewardCnt());
    }

    [Fact]
    public void APassBoughtBeforeThePayoutBelongsToTheNewMonth()
    {
        clock.Utc = clock.Utc.AddMonths(1);
        BuyPass();
        Assert.True(PlayerDataManager.IsResetSeasonData());
        Assert.Equal([10, 30], PlayerDataManager.ResetFindMonthItemData().Select(reward => reward.reward_count));

        PlayerDataManager.CompleteSeasonPassPayout();

        Assert.Equal((true, 0, 1), (PlayerDataManager.IsSeasonPass, PlayerDataManager.SeasonPass, PlayerDataManager.GetSeasonPassRewardCnt()));
    }

    /// <summary>Who never heard of the pass isn't told that it ends.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMonthEndsWithAWordOnlyForThoseWhoKnewIt(bool isKnown)
    {
        PlayerDataManager.NextMonthSeasonPass();
        PlayerDataManager.IsSeasonPassIntroduced = isKnown;
        clock.Utc = clock.Utc.AddMonths(1);

        Assert.Equal(isKnown, PlayerDataManager.IsResetSeasonData());
        Assert.Equal((isKnown, isKnown ? 0 : 1), (PlayerDataManager.isResetSeasonPass, PlayerDataManager.GetSeasonPassRewardCnt()));
    }

    [Fact]
    public void TheMonthEndsAtMidnightInCalifornia()
    {
        clock.Utc = new(2024, 4, 1, 6, 59, 59, DateTimeKind.Utc);
        Assert.False(PlayerDataManager.IsResetSeasonData());
        clock.Utc = clock.Utc.AddSeconds(1);
        Assert.True(PlayerDataManager.IsResetSeasonData());
    }

    static void BuyPass()
    {
        PlayerDataManager.UpdateSeasonPassData(0, 1, 1);
        PlayerDataManager.SetSeasonPass(1);
    }
}

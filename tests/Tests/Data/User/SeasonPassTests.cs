using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>What becomes of the monthly pass when its month ends. The clock starts in March 2024.</summary>
public class SeasonPassTests : PlayerTest
{
    public SeasonPassTests()
    {
        Load(
            ("season_pass", """[{"id":0,"reward_group_id":1,"pass_reward_group_id":2},{"id":1,"goal_value":10,"reward_group_id":3,"pass_reward_group_id":4},{"id":2,"goal_value":100}]"""),
            ("reward", """[{"group_id":1,"item_id":2,"reward_count":10},{"group_id":2,"item_id":2,"reward_count":20},{"group_id":3,"item_id":2,"reward_count":30},{"group_id":4,"item_id":2,"reward_count":40}]"""));
        Start(new() { uid = 7, gid = 40, coin = 1 });
        Login(offline: true);
        Assert.False(PlayerDataManager.IsResetSeasonData());
        PlayerDataManager.GainSeasonPassKey(12);
        PlayerDataManager.GainSeasonPass(1, true);
    }

    [Theory]
    [InlineData(false, 1, new[] { 10, 30 })]
    [InlineData(true, 1, new[] { 10, 30, 40 })]
    [InlineData(true, 2, new[] { 10, 30, 40 })]
    [InlineData(true, 14, new[] { 10, 30, 40 })]
    public void RewardsThatWereNotClaimedArePaidAfterTheMonthAlsoAfterARestart(bool owned, int months, int[] coins)
    {
        if (owned) BuyPass();
        clock.Utc = clock.Utc.AddMonths(months);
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

    /// <summary>A player who has never heard of the pass isn't told that its month has ended.</summary>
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

    /// <summary>
    /// For one start, in which the player wins a level, the clock is months behind. The pass goes on as if the clock had been
    /// right.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-651)]
    public void AClockInThePastEndsNoMonth(int months)
    {
        BuyPass();
        Assert.Equal((false, 3), (Visit(months), PlayerDataManager.GetSeasonPassRewardCnt()));
        Assert.Equal((1, 12, true), Track);
        PlayerDataManager.UpdateSeasonPassData(0, 0, 1);
        PlayerDataManager.GainSeasonPassKey(3);

        Assert.False(Visit(-months));

        Assert.Equal((1, 15, true), Track);
        Assert.True(Visit(1));
        Assert.Equal([30, 40], Pay());
        Assert.Equal((0, 0, false), Track);
    }

    /// <summary>For one start the clock shows the month before. The keys that the player wins then count in the right month.</summary>
    [Theory]
    [InlineData(2, 0, 5)]
    [InlineData(12, 1, 15)]
    public void AMonthOutlivesAClockThatShowsTheLastOne(int keys, int step, int expected)
    {
        Visit(1);
        Pay();
        PlayerDataManager.GainSeasonPassKey(keys);
        if (step > 0) PlayerDataManager.GainSeasonPass(step, true);
        BuyPass();
        int gifts = PlayerDataManager.GetSeasonPassRewardCnt();
        Assert.False(Visit(-1));
        Assert.True(PlayerDataManager.IsSeasonPass);
        PlayerDataManager.GainSeasonPassKey(3);

        if (Visit(1)) Pay();

        Assert.Equal(((step, expected, true), gifts), (Track, PlayerDataManager.GetSeasonPassRewardCnt()));
    }

    /// <summary>
    /// For one start the clock is months ahead. The gifts of the pass are paid early, but a bought pass still lasts until its month
    /// really ends.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(120)]
    public void AClockAheadTakesNothingForLong(int months)
    {
        BuyPass();
        Assert.True(Visit(months));
        Assert.Equal([10, 30, 40], Pay());
        PlayerDataManager.GainSeasonPassKey(10);
        PlayerDataManager.GainSeasonPass(1, true);

        Assert.False(Visit(-months));

        Assert.Equal(((1, 12, true), 0), (Track, PlayerDataManager.GetSeasonPassRewardCnt()));
        // Keys and steps earned under the wrong clock count only if that clock showed the next month.
        bool isNext = months == 1;
        Assert.Equal(!isNext, Visit(1));
        if (!isNext) Assert.Equal([10, 30], Pay());
        Assert.Equal(isNext ? (1, 10, false) : (0, 0, false), Track);
        for (int i = 0; i < 3; i++)
        {
            PlayerDataManager.GainSeasonPassKey(1);
            Assert.True(Visit(1));
            Pay();
        }
    }

    /// <summary>A wrong clock has dated the steps in the record ten years ahead. The pass must still end with its month.</summary>
    [Fact]
    public void StepsDatedAheadDontHoldUpTheMonthsUntilThen()
    {
        foreach (var entry in Record.user_season_pass_reward_list) entry.year += 10;
        Assert.False(Visit(0));
        Assert.Equal((1, 12, false), Track);

        Assert.True(Visit(1));
        Assert.Equal([10, 30], Pay());
        Assert.Equal((0, 0, false), Track);
    }

    static (int, int, bool) Track => (PlayerDataManager.SeasonPass, PlayerDataManager.SeasonPassKey, PlayerDataManager.IsSeasonPass);

    /// <summary>Starts the game again, so many months later. True if the pass's month has ended.</summary>
    bool Visit(int later)
    {
        EndFrame();
        clock.Utc = clock.Utc.AddMonths(later);
        Restart();
        Login(offline: true);
        return PlayerDataManager.IsResetSeasonData();
    }

    static int[] Pay()
    {
        int[] paid = [.. PlayerDataManager.ResetFindMonthItemData().Select(reward => reward.reward_count)];
        PlayerDataManager.CompleteSeasonPassPayout();
        return paid;
    }

    static void BuyPass()
    {
        PlayerDataManager.UpdateSeasonPassData(0, 1, 1);
        PlayerDataManager.SetSeasonPass(1);
    }
}

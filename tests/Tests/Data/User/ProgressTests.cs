/*
 * Checks how a player's record moves on: levels and streaks, the league after the last level,
 * episodes, gifts, help, and the lists and events of PlayerDataManager. Most tests put a record on
 * the device with Start, act through PlayerDataManager, and read the outcome from its properties
 * or from Record. Tables such as the version and the jobs are loaded before Start, and the test
 * clock decides whether a league is running. StartLevel and StartAfterAllContent set up the two
 * situations that several tests share.
 */
using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Data.User;

public class ProgressTests : PlayerTest
{
    /// <summary>
    /// Episode 2 and level 50 are the last of this version, so a player at level 51 has finished
    /// the main levels.
    /// </summary>
    const string Version = """[{"id":1,"android":"0","max_episode":2,"max_level":50}]""";
    const string Jobs = """[{"episode_id":2,"prob_id":0},{"episode_id":2,"prob_id":1},{"episode_id":2,"prob_id":1}]""";

    /// <summary>
    /// Starting a level takes the streak away, and a win has to hand it back before LevelClear adds
    /// one: 2 becomes 0, then 2 again, then 3. Clearing level 12 moves the player to 13. Clearing
    /// the older level 9 leaves the level at 12 but still counts for the streak.
    /// </summary>
    [Theory]
    [InlineData(12, 13, 3)]
    [InlineData(9, 12, 3)]
    public void AClearGivesTheStreakBackAndAddsOne(int cleared, int level, int streak)
    {
        Start(new() { gid = 12, success_count = 2 });
        // Must be read before StartLevel, which sets the streak to 0.
        var before = PlayerDataManager.LevelSuccessCount;
        StartLevel();
        Assert.Equal((0, 1, true), (PlayerDataManager.LevelSuccessCount, PlayerDataManager.LevelTryCount, Record.need_life_reduce_on_start));

        PlayerDataManager.ClearNeedLifeReduceOnStart();
        PlayerDataManager.SetSuccessCount(before);
        PlayerDataManager.LevelClear(cleared);

        Assert.Equal((level, streak, 0), (PlayerDataManager.Level, PlayerDataManager.LevelSuccessCount, PlayerDataManager.LevelTryCount));
    }

    /// <summary>
    /// The league's time runs out between the start and the win. The win of round 300 must still
    /// count for the league (301) and must not push the main level from 51 to 52.
    /// </summary>
    [Fact]
    public void ALeagueThatEndsDuringItsLevelLeavesTheMainLevelAlone()
    {
        StartAfterAllContent(builtProps: 2);
        Assert.True(PlayerDataManager.IsLeagueEnter());
        StartLevel();
        clock.VersionLeagueSeconds = clock.LeagueSeconds = 0;

        PlayerDataManager.LevelClear(300);

        Assert.Equal((51, 301), (PlayerDataManager.Level, PlayerDataManager.LeagueLevel));
    }

    /// <summary>
    /// A round is the player's next level in the league. The record keeps its round while the same league runs. When another league
    /// begins, the record takes the round from the server. A record of an earlier version names no league (0). It takes the
    /// server's round when the player enters the league, or at once if it is still at round 1.
    /// </summary>
    [Theory]
    [InlineData(5, 30, false, 2)]
    [InlineData(5, 30, true, 2)]
    [InlineData(6, 30, false, 30)]
    [InlineData(6, 30, true, 30)]
    [InlineData(0, 30, false, 30)]
    [InlineData(0, 30, true, 2)]
    [InlineData(0, 1, false, 2)]
    public void ARoundStaysInItsLeague(int known, int saved, bool isEntering, int round)
    {
        Start(new() { gid = 51, round_league = known, league_gid = saved });
        PlayerDataManager.TakeLeagueRound(6, 2, isEntering);
        // The record names league 6 afterwards even where it kept its own round 30.
        Assert.Equal((round, 6), (PlayerDataManager.LeagueLevel, Record.round_league));
    }

    [Fact]
    public void TheLeagueWaitsForTheLastProp()
    {
        // Only props -1 and 0 are built, so prop 1 of the job table is missing.
        StartAfterAllContent(builtProps: 1);
        Assert.False(PlayerDataManager.IsLeagueEnterable());
    }

    /// <summary>
    /// A stored episode 0 is raised to 1 in the record itself. A stored 9 is shown as 2, the
    /// version's last episode, but stays 9 in the record, so the player's place isn't lost.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(9, 2, 9)]
    public void TheEpisodeStaysWithinTheVersion(int stored, int shown, int kept)
    {
        Load(("mobile_version", Version));
        Start(new() { gid = 2, episode_id = stored });
        Assert.Equal((shown, kept), (PlayerDataManager.CurrentEpisode, Record.episode_id));
    }

    /// <summary>
    /// Level 30 gets nothing even with a streak of 7. At level 40 the gifts equal the streak, up to
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(30, 7, 0)]
    [InlineData(40, 2, 2)]
    [InlineData(40, 7, 3)]
    public void TheStreakGivesUpToThreeGifts(int level, int streak, int gifts)
    {
        Start(new() { gid = level, success_count = streak });
        Assert.Equal(gifts, PlayerDataManager.GetPobbleGiftStep());
    }

    /// <summary>
    /// After three days away, a player at level 10 gets help up to level 12. The stored level alone
    /// isn't enough: help stays off until the server's switch is on, and ends again at level 13.
    /// </summary>
    [Fact]
    public void HelpIsForPlayersOfTheTestUpToTheirLevel()
    {
        Start(new() { gid = 10 });
        PlayerDataManager.lastLoginDatetime = clock.Utc.AddDays(-3);
        PlayerDataManager.CheckDynamicBalanceRevisit();
        Assert.Equal((12, false), (Record.dynamic_apply_level, PlayerDataManager.GetDynamicBalanceActive()));

        server.HelpsWithDifficulty = true;
        Assert.True(PlayerDataManager.GetDynamicBalanceActive());
        PlayerDataManager.SetLevel(13);
        Assert.False(PlayerDataManager.GetDynamicBalanceActive());
    }

    /// <summary>
    /// Without the option only tier 0 is offered videos. The value 5 is 1 + 4, one bit for a tier,
    /// so tiers 0 and 2 get them and tier 1 doesn't.
    /// </summary>
    [Theory]
    [InlineData(null, true, false, false)]
    [InlineData("5", true, false, true)]
    public void VideosAreOfferedBySpendingTier(string? mask, params bool[] expected)
    {
        if (mask != null) Load(("option", $$"""[{"option_id":"CONTINUE_AD_WATCHABLE_PU_TIER","option_value":"{{mask}}"}]"""));
        for (var tier = 0; tier < expected.Length; tier++)
        {
            PlayerDataManager.user_pu_tier = tier;
            Assert.Equal(expected[tier], PlayerDataManager.IsAdWatchableInContinue);
        }
    }

    [Fact]
    public void ATeamMemberGetsOneHeartForARequest()
    {
        PlayerDataManager.GetHelpHeart();
        PlayerDataManager.ChageHeartData(3, 200);
        PlayerDataManager.SetHeartHelpGuildList([]);

        Assert.Equal([true, true, false], new long[] { 100, 200, 300 }.Select(request => PlayerDataManager.FindHeartData(9, request)));
    }

    /// <summary>
    /// A second purchase raises the count of the same entry to 2. The collection's entry is updated
    /// in place too: it keeps its created_at and gets a new updated_at from the clock. The two
    /// lists write the same moment in different date formats.
    /// </summary>
    [Fact]
    public void CountsOfShopGoodsAndTheCollectionKeepOneEntry()
    {
        Start(new() { gid = 2, user_collect_list = [new() { created_at = "then" }] });
        PlayerDataManager.IncreaseShopGoodsPurchaseCount(4);
        PlayerDataManager.IncreaseShopGoodsPurchaseCount(4);
        PlayerDataManager.UpdateCollectData(1, 2, 3, 4, 5, 6, 7, isEnd: false);

        Assert.Equal([new(4, 2, "")], PlayerDataManager.GetShopGoodsData());
        Assert.Equal("03/13/2024 05:00", PlayerDataManager.GetShopGoodsData(4)!.purchase_datetime);
        var progress = Assert.Single(PlayerDataManager.GetCollectData());
        Assert.Equal((4, "then", "2024.03.13 05:00:00"), (progress.mission_value, progress.created_at, progress.updated_at));
    }

    /// <summary>Every setter stores its value, and raises the value's event where it has one.</summary>
    [Fact]
    public void WhatIsSetOutrightIsInTheRecord()
    {
        Start(new() { gid = 2, coin = 1 });
        var heard = new List<PlayerDataManager.EventType>();
        foreach (var type in Enum.GetValues<PlayerDataManager.EventType>()) PlayerDataManager.AddEvent(type, () => heard.Add(type));
        List<UserPobbleCookieData> cookies = [new(1, 3, 3, 4, 0, 2, 1)];

        PlayerDataManager.SetCoin(10);
        PlayerDataManager.SetStar(20);
        PlayerDataManager.SetResetSessonPass(3);
        PlayerDataManager.SetResetSessonPassKey(40);
        PlayerDataManager.SetPobbleCookieData(cookies);
        // Emptying the caller's list shows that the record doesn't share it.
        cookies.Clear();

        Assert.Equal((10, 20, 3, 40), (PlayerDataManager.Coin, PlayerDataManager.Star, PlayerDataManager.SeasonPass, PlayerDataManager.SeasonPassKey));
        Assert.Equal(4, Assert.Single(PlayerDataManager.GetAllPobbleCookieData()).mission_value);
        // The setters of the pass raise no event, so just coins and stars are heard, in the order
        // of the calls.
        Assert.Equal([PlayerDataManager.EventType.CoinChanged, PlayerDataManager.EventType.StarChanged], heard);
        heard.Clear();
        PlayerDataManager.PlayAllEvent();
        Assert.Equal(Enum.GetValues<PlayerDataManager.EventType>(), heard);
    }

    /// <summary>
    /// Does what the start of a level does to the record: the streak is put at risk, a try is
    /// counted, and a life is marked as owed.
    /// </summary>
    static void StartLevel()
    {
        PlayerDataManager.ClearSuccessCount();
        PlayerDataManager.IncreaseTryCount();
        PlayerDataManager.SetNeedLifeReduceOnStart();
    }

    void StartAfterAllContent(int builtProps)
    {
        Load(("mobile_version", Version), ("job", Jobs));
        clock.VersionLeagueSeconds = clock.LeagueSeconds = 60;
        // The range begins at -1 and has one entry more than builtProps: 2 gives props -1, 0 and
        // 1, which covers the props in Jobs.
        var props = Enumerable.Range(-1, builtProps + 1).Select(prop => new UserEpisodeData { episode_id = 2, prop_id = prop, build_state = 1 });
        Start(new() { gid = 51, league_gid = 300, episode_id = 2, user_episode_list = [.. props] });
    }
}

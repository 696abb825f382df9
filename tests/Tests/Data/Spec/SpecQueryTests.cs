/*
 * Checks the queries that the game puts to its loaded tables: level caps, league draws, rewards,
 * texts, events, offers and story lines. Each test hands a few rows to Load, sets whatever else
 * the query depends on, and compares the answers. Date, player and language come from outside the
 * tables, through SpecNeeds and SystemLanguage, and must be set before the query that uses them.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Regional;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

public class SpecQueryTests : SpecTest
{
    /// <summary>Levels 101 to 110, of all three difficulties. Level 104 has a lesson.</summary>
    const string Levels = """
        [{"id":101},{"id":102,"difficulty":1},{"id":103,"difficulty":2},{"id":104,"tutorials":"x"},{"id":105},
         {"id":106},{"id":107,"difficulty":1},{"id":108},{"id":109,"difficulty":2},{"id":110}]
        """;

    [Fact]
    public void CapsComeFromTheRowOfTheRunningVersionOrTheLast()
    {
        // The cap of 50 counts as reached at level 50 but as exceeded only from 51 on.
        Load(("mobile_version", """[{"android":"1.0.0","max_level":50},{"android":"2.0.0","max_level":80}]"""));

        Assert.Equal((false, true, true), (Data.IsOverMaxLevel(50), Data.IsCheckVersionSpecMaxLevel(50), Data.IsOverMaxLevel(51)));
        // No row has this version, so the last row applies, with its cap of 80.
        AppVersion.Text = "9.9.9";
        Assert.Equal(80, Data.GetVersionSpec()?.max_level);
        // The three parts are put into one number that can be compared. A version with fewer parts
        // or with letters gives 0.
        Assert.Equal([100203, 0, 0], new[] { "1.2.3", "1.2", "a.b.c" }.Select(SpecDataManager.GetAppIntVersion));
    }

    /// <summary>
    /// Levels ending in 5 draw from difficulty 1, those ending in 9 from difficulty 2 and the
    /// others from difficulty 0. Level 104 with its lesson and level 110, which equals max_level,
    /// are in none of the three lists.
    /// </summary>
    [Fact]
    public void TheLeagueDrawsByLastDigitAndAlwaysTheSameLevel()
    {
        Load(
            ("mobile_version", """[{"max_level":110,"league_id":4}]"""),
            ("league", """[{"id":4,"random_seed":77,"start_datetime":"2025-01-01T00:00:00","end_datetime":"2025-02-01T00:00:00"}]"""),
            ("map_data", Levels));
        var draws = Enumerable.Range(1, 40).ToDictionary(level => level, level => Data.GetLeagueMapData(level)!.id);

        Assert.All(draws, draw => Assert.Contains(draw.Value, (draw.Key % 10) switch
        {
            5 => new[] { 102, 107 },
            9 => [103, 109],
            _ => [101, 105, 106, 108],
        }));
        // Eight levels can be drawn. More than five different ones among 40 draws show that the
        // choice varies within a difficulty.
        Assert.True(draws.Values.Distinct().Count() > 5);
        // Asks again for the same levels: the draw depends on the seed and the level, not on how
        // often or in which order it is called.
        Assert.All(draws, draw => Assert.Equal(draw.Value, Data.GetLeagueMapData(draw.Key)!.id));
    }

    [Fact]
    public void AGroupOfSeveralRewardsIsShownAsABox()
    {
        Load(("reward", """[{"id":1,"group_id":5,"item_id":7,"reward_count":2},{"id":2,"group_id":5,"item_id":2,"reward_count":9},{"id":3,"group_id":6,"item_id":2,"reward_count":9}]"""));

        // Group 5 has two rows and is shown as item 15, the box. Group 6 has a single row and
        // shows that row's own item.
        Assert.Equal([15, 2], new[] { 5, 6 }.Select(group => Data.GetSeasonDataList(group).reward_item));
    }

    /// <summary>
    /// A drawn row pays its reward group if it names one, else coins, item 2, in an amount taken
    /// from reward_desc.
    /// </summary>
    [Fact]
    public void DrawsPayAGroupOrCoinsFromARange()
    {
        Load(
            ("reward", """[{"id":1,"group_id":5,"item_id":7,"reward_count":2},{"id":2,"group_id":5,"item_id":2,"reward_count":9}]"""),
            ("gatcha_reward", """
                [{"group_id":1,"reward_group_id":5,"probability":1,"reward_desc":"0"},{"group_id":1,"probability":0,"reward_desc":"1-2"},
                 {"group_id":2,"probability":0.5,"reward_desc":"10-12"},{"group_id":3,"probability":1,"reward_desc":"many"}]
                """),
            ("pinyata_prob", """[{"gatcha_group_id":1,"probability":0,"reward_count":3},{"gatcha_group_id":1,"probability":2,"reward_count":4}]"""));

        // The second row has probability 0 and is never drawn, so the result is certain: both
        // rewards of group 5.
        Assert.Equal([7, 2], Data.GetRewardGacha(1).Select(row => row.item_id));
        // The only row of group 2 has probability 0.5 and still pays each time, as Single would
        // throw on an empty draw. Probabilities are weights within their group, not chances of
        // getting something.
        var coins = Enumerable.Range(0, 100).Select(_ => Data.GetRewardGacha(2).Single()).ToList();
        Assert.All(coins, coin => Assert.Equal(2, coin.item_id));
        // The upper end of a range is left out: "10-12" pays 10 or 11. With 100 draws it is all
        // but certain that both turn up.
        Assert.Equal([10, 11], coins.Select(coin => coin.reward_count).Distinct().Order());
        // A description that is no range pays nothing and doesn't throw.
        Assert.Empty(Data.GetRewardGacha(3));
        // Weights needn't add up to 1: here they are 0 and 2, so the second row is drawn. A group
        // without rows gives 0.
        Assert.Equal((4, 0), (Data.GetPinataRewardCnt(1), Data.GetPinataRewardCnt(2)));
    }

    /// <summary>
    /// French has no column of its own and shows English. Japanese is a supported language whose
    /// text is missing here, and that gives an empty text, not the English one.
    /// </summary>
    [Theory]
    [InlineData("en", "Play", "Hi", "Hi")]
    [InlineData("fr", "Play", "Hi", "Hi")]
    [InlineData("ko", "시작", "안녕", "안녕")]
    [InlineData("de", "Los", "Hallo", "Hallo")]
    [InlineData("ja", "", "", "")]
    public void TextsFollowTheLanguage(string language, string label, string byNumber, string byKey)
    {
        // GetLangValue looks for the id of a row, GetLangInterValue for its key, here 1 and 7 for
        // the same text. German dialog stands in the second table, joined to the first.
        Load(
            ("localization", """[{"key":"PLAY","en":"Play","kr":"시작","de":"Los"}]"""),
            ("dialog_localization", """[{"id":1,"key":"7","en":"Hi","kr":"안녕"},{"id":2,"key":"8","en":"Bye"}]"""),
            ("dialog_localization_ja_de", """[{"id":1,"key":"7","de":"Hallo"}]"""));
        SystemLanguage.Use(language);

        Assert.Equal((label, byNumber, byKey), (Data.GetLocalizeString("PLAY"), Data.GetLangValue(1), Data.GetLangInterValue(7)));
        Assert.Equal(("", "", ""), (Data.GetLocalizeString("NONE"), Data.GetLangValue(9), Data.GetLangInterValue(9)));
    }

    /// <summary>
    /// The date sets the weekday only. The server's time stays at second 1000, whatever the date,
    /// for queries that compare seconds.
    /// </summary>
    sealed class Today(string date) : ISpecCalendar
    {
        public DateTime PacificNow { get; } = DateTime.Parse(date, CultureInfo.InvariantCulture);
        public DateTime ServerNow => DateTime.UnixEpoch.AddSeconds(1000);
    }

    /// <summary>
    /// The dates are a Monday, Tuesday, Thursday, Saturday and Sunday, with weekdays counted from
    /// Monday as 1 to Sunday as 7. The third event starts on 7 and ends on 6, and both weekend days
    /// find it. Cookies run from 6 to 1, across the end of the week, so Monday still has them and
    /// Tuesday has none.
    /// </summary>
    [Theory]
    [InlineData("2025-01-06", 4, "O1", 8)]
    [InlineData("2025-01-07", 4, "O1", 0)]
    [InlineData("2025-01-09", 5, "N:R", 0)]
    [InlineData("2025-01-11", 1, "O2", 8)]
    [InlineData("2025-01-12", 1, "O2", 8)]
    public void EventsFollowTheWeekday(string date, int group, string mission, int cookies)
    {
        SpecNeeds.Calendar = new Today(date);
        Load(
            ("collection_event", """
                [{"id":1,"collection_group_id":4,"start_weekday":1,"end_weekday":3},{"id":2,"collection_group_id":5,"start_weekday":4,"end_weekday":5},
                 {"id":3,"collection_group_id":1,"start_weekday":7,"end_weekday":6}]
                """),
            ("collection", """
                [{"group_id":4,"mission_item":"O1","goal_value":5,"reward_group_id":1},{"group_id":5,"mission_item":"N:R"},
                 {"group_id":1,"mission_item":"O2"},{"group_id":9,"mission_item":"O1","goal_value":9,"reward_group_id":2}]
                """),
            ("reward", """[{"group_id":1,"item_id":2,"reward_count":50},{"group_id":2,"item_id":7},{"group_id":2,"item_id":8}]"""),
            ("collection_pobbles", """[{"diffculty_reward_count":"[1, 8]","start_weekday":6,"end_weekday":1}]"""));

        // The difficulty is an index from 0 into "[1, 8]", so difficulty 1 gains 8.
        Assert.Equal((group, mission, cookies),
            (Data.GetCurrentCollectEvent()!.collection_group_id, Data.GetCollectMission(), Data.GetPobbleCookieDifficultGainCount(1)));
        // Steps are gathered by mission, so the O1 row of group 9 counts as well. Its reward group
        // has two rows and is shown as the box, item 15, with the number of rewards, 2, as its
        // count.
        if (mission == "O1")
            Assert.Equal([(1, 5, 2, 50), (2, 9, 15, 2)],
                Data.GetCollectDataList().Select(step => (step.id, step.max_value, step.reward_item, step.reward_count)));
    }

    sealed class Collector(int? cookies) : ISpecPlayer
    {
        public int? Cookies { get; } = cookies;
    }

    /// <summary>
    /// A goal that is just reached no longer counts: 20 cookies lead on to 30. Above the last goal,
    /// or without a number of cookies, there is none.
    /// </summary>
    [Theory]
    [InlineData(15, 20)]
    [InlineData(20, 30)]
    [InlineData(30, null)]
    [InlineData(null, null)]
    public void TheNextCookieGoalIsTheNearestOneAbove(int? cookies, int? goal)
    {
        SpecNeeds.Player = new Collector(cookies);
        // The goals stand out of order, so the nearest must be found by value. With 15 cookies the
        // 16 would be nearer than 20, but it belongs to group 1, not to the cookies' group 3.
        Load(("collection", """[{"group_id":3,"goal_value":10},{"group_id":3,"goal_value":30},{"group_id":3,"goal_value":20},{"group_id":1,"goal_value":16}]"""));

        Assert.Equal(goal, Data.GetPobbleCookieCurrentHurdle()?.goal_value);
    }

    /// <summary>
    /// The server's time is second 1000. Calendar 1 begins at that very second and isn't the one
    /// returned, though it stands first; calendar 2, from 999 to 1001, is.
    /// </summary>
    [Fact]
    public void ACalendarRunsBetweenItsBounds()
    {
        SpecNeeds.Calendar = new Today("2025-01-06");
        Load(
            ("reward", """[{"group_id":3,"item_id":2,"reward_count":100}]"""),
            ("attendance_reward", """[{"id":1,"begin":1000,"end":2000},{"id":2,"begin":999,"end":1001,"reward_extra":[{"day":2,"reward_group_id":3}]}]"""));
        var running = Data.GetCurrentAttendanceData()!;

        Assert.Equal(2, running.id);
        Assert.Equal(100, running.GetRewards(2)!.Single().reward_count);
        // A day without an entry in reward_extra gives null, not an empty list.
        Assert.Null(running.GetRewards(1));
    }

    /// <summary>
    /// Shop 3 has priority 0 and is missing from the full list, yet its fold_priority of 1 puts it
    /// first in the rolling one. Shop 1, with a fold_priority of 11, stands in the folded list
    /// instead.
    /// </summary>
    [Fact]
    public void OffersStandInOrderAndStayForTheWholeRun()
    {
        Load(("shop_promotion", """
            [{"pu_tier":2,"shop_id":1,"priority":3,"fold_priority":11,"ready_candidate":1},{"pu_tier":2,"shop_id":2,"priority":1,"fold_priority":2,"ready_candidate":1},
             {"pu_tier":2,"shop_id":3,"priority":0,"fold_priority":1,"is_popular":1},{"pu_tier":1,"shop_id":4,"priority":1}]
            """));
        var full = Data.GetShopPriorities(false, 2);

        Assert.Equal([2, 1], full);
        Assert.Equal([1], Data.GetShopPriorities(true, 2));
        Assert.Equal([3, 2], Data.GetRollingPromotionList(2));
        Assert.Equal([(1, 1), (2, 1)], Data.GetReadyPopupCandidateBundleList(2));
        // Tier 1 has no row marked as popular, so the answer is the fallback 1, which is not the
        // id of a shop in that tier.
        Assert.Equal((3, 1), (Data.GetPopularBadgeTarget(2), Data.GetPopularBadgeTarget(1)));
        Assert.Empty(Data.GetShopPriorities(false, 6));

        Load(("shop_promotion", "[]"));
        // A list is kept once it has been asked for. Even loading an empty table doesn't change
        // it, so the offers don't shift while the game runs.
        Assert.Same(full, Data.GetShopPriorities(false, 2));
    }

    [Fact]
    public void StoryLinesAreFoundByStepQuestionAndAnswer()
    {
        Load(
            ("dialog", """
                [{"id":1,"group_id":1,"step":2,"prob_id":3},{"id":2,"group_id":1,"step":2,"q_parent_id":1},{"id":3,"group_id":1,"step":2,"a_parent_id":2},
                 {"id":4,"group_id":1,"step":4,"prob_id":3,"pre_prob_id":-100}]
                """),
            ("job", """[{"episode_id":1,"prob_id":3,"type":"Room"}]"""), ("job_build", "[]"));

        // Asking for a step gives only lines without a parent. Questions and answers are fetched
        // through the line they belong to, and only the query for all of them returns the three
        // together.
        Assert.Equal([1], Data.GetDialogSpecList(1, 2).Select(row => row.id));
        Assert.Equal([2], Data.GetDialogSelectSpecList(1, 1).Select(row => row.id));
        Assert.Equal([3], Data.GetDialogSelectSpec(2).Select(row => row.id));
        Assert.Equal([1, 2, 3], Data.GetDialogSelectSpecListAll(1, 2).Select(row => row.id));
        Assert.Equal((1, 4), (Data.GetDialogSpec(1, 3)?.id, Data.GetDialogNextSpec(1, 3)?.id));
        Assert.Equal(EpisodeJobType.Room, Data.GetEpisodeJobSpec(1, 3)?.job_type);
    }
}

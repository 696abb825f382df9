/*
 * Sends the server the requests a game would send, and checks groups, rankings, prizes and dates
 * of its weekly contests. The constructor starts a server on a clock that the tests move, so weeks
 * pass without waiting. LogIn gives a Player, which holds the login's reply and sends its token
 * with each request; Win and WinLeague start a game and report its end. People and AssertSorted
 * check a ranking's form before its content is compared. One test runs a whole game against the
 * same server and clock instead.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The talent show and the league, as the server holds them.</summary>
public sealed class ContestTests : ServerTest
{
    /// <summary>
    /// This is the code inside the reply's JSON, as Player.Code reads it.
    /// </summary>
    const int Refused = 403;

    /// <summary>
    /// A Tuesday noon on the Pacific coast, so the show that began on Monday is in its second day.
    /// The server holds this same object, and a new value for Utc moves its time at once.
    /// </summary>
    readonly TestClock time = new() { Utc = Utc("2027-01-05T20:00:00Z") };
    readonly string address;

    public ContestTests()
    {
        (Clock, HoldsContests) = (time, true);
        // The clock and the contests are set before this call, so that the server has them from
        // its start.
        address = StartServer().ToString();
    }

    /// <summary>
    /// The show runs from Monday 0:00 to Sunday 21:00 Pacific time, the league from Thursday 0:00
    /// to the next Thursday. In UTC these hours shift with summer time: the show ends at 05:00 on 4
    /// January, but at 04:00 on 15 March. The rows with year 0 lie in the three hours between two
    /// shows, from the very second one ends to the last second before the next begins.
    /// </summary>
    [Theory]
    [InlineData("2026-12-28T08:00:00Z", 2026, 53, "2026-12-28T08:00:00Z", "2027-01-04T05:00:00Z", "2026-12-24T08:00:00Z", "2026-12-31T08:00:00Z")]
    [InlineData("2027-01-04T04:59:59Z", 2026, 53, "2026-12-28T08:00:00Z", "2027-01-04T05:00:00Z", "2026-12-31T08:00:00Z", "2027-01-07T08:00:00Z")]
    [InlineData("2027-01-04T05:00:00Z", 0, 0, "", "", "2026-12-31T08:00:00Z", "2027-01-07T08:00:00Z")]
    [InlineData("2027-01-04T07:59:59Z", 0, 0, "", "", "2026-12-31T08:00:00Z", "2027-01-07T08:00:00Z")]
    [InlineData("2027-01-04T08:00:00Z", 2027, 1, "2027-01-04T08:00:00Z", "2027-01-11T05:00:00Z", "2026-12-31T08:00:00Z", "2027-01-07T08:00:00Z")]
    // Summer time begins on 14 March and ends on 7 November.
    [InlineData("2027-03-15T03:59:59Z", 2027, 10, "2027-03-08T08:00:00Z", "2027-03-15T04:00:00Z", "2027-03-11T08:00:00Z", "2027-03-18T07:00:00Z")]
    [InlineData("2027-11-08T04:59:59Z", 2027, 44, "2027-11-01T07:00:00Z", "2027-11-08T05:00:00Z", "2027-11-04T07:00:00Z", "2027-11-11T08:00:00Z")]
    public async Task WeeksFollowThePacificClock(string now, int year, int week, string showBegins, string showEnds, string leagueBegins, string leagueEnds)
    {
        time.Utc = Utc(now);
        var player = await LogIn("Ann");
        var show = await player.Win(cups: 1);
        Assert.Equal(year != 0, (bool)player.Login["open_talent_show"]!);
        if (year == 0) Assert.Null(show["user_talent_show"]);
        else
        {
            Assert.Equal((year, week), ((int)show["user_talent_show"]!["year"]!, (int)show["user_talent_show"]!["week_number"]!));
            Assert.Equal((Utc(showBegins), Utc(showEnds)), (Utc((int)show["start_timestamp"]!), Utc((int)show["expire_timestamp"]!)));
        }
        var league = (await player.Ask("league/getLeagueInfo"))["league_info"]!;
        var row = (await player.Ask("spec/getSpecData", """{"spec_list":"league"}"""))["league"]![0]!;
        // The league's own reply and the table that games load must name the same dates and the
        // same seed.
        foreach (var told in new[] { league, row })
            Assert.Equal((leagueBegins, leagueEnds, (int)league["random_seed"]!),
                ((string)told["start_datetime"]!, (string)told["end_datetime"]!, (int)told["random_seed"]!));
    }

    [Fact]
    public async Task FriendsMeetInOneGroupAndAreEachPaidOnce()
    {
        Player ann = await LogIn("Ann"), ben = await LogIn("Ben");
        // The report arrives twice but has one game id, so its 99 cups count once.
        Assert.Equal((true, 1), First(await ann.Win(cups: 99, times: 2)));
        // The same level is won again under a new game id. That adds no cups, yet is_first is
        // still true, so a device that forgot the first win hears of it again. Only the win of
        // another level below makes it false, and brings Ann to 99 + 99 = 198.
        Assert.Equal((true, 1), First(await ann.Win(cups: 99, isForgotten: true)));
        time.Utc = time.Utc.AddHours(1);
        // On the show's second day, a single win is no longer enough for a place with a prize.
        Assert.InRange(First(await ben.Win(cups: 1)).Item2, 11, 30);
        Assert.Equal((false, 1), First(await ann.Win(cups: 99)));
        // Kept as text, because the win after the show's end sets ann.Show to null.
        string show = ann.Show!.ToJsonString();
        Assert.Equal(["Ann 198", "Ben 1"], People((await ann.Ask("game/getTalentRankingInfo", show))["talentRankingInfo"]!["ranking_list"]!));
        // While the show runs, its final ranking and its prizes are both refused.
        Assert.Equal(Refused, await ann.Code("game/getTalentRewardUserList", show));
        Assert.Equal(Refused, await ann.Code("game/setTalentRankingReward", show));

        // The exact second at which the show ends. The win that follows belongs to no show and
        // leaves the 198 as they are.
        time.Utc = Utc("2027-01-11T05:00:00Z");
        Assert.Null((await ann.Win(cups: 5))["user_talent_show"]);
        ann = await LogIn("Ann");
        Assert.Equal(["Ann 198", "Ben 1"], People(ann.Login["current_user_talent_show"]!["not_reward_ranking_list"]!));
        // Each claims twice, and the repeat gets the same answer as the first claim. Ben's place,
        // 11 or lower, has no prize.
        foreach (var (player, prize) in new[] { (ann, 1), (ann, 1), (ben, 0), (ben, 0) })
            Assert.Equal(prize, (int)(await player.Ask("game/setTalentRankingReward", show))["is_reward"]!);
        Assert.Null((await LogIn("Ann")).Login["current_user_talent_show"]!["not_reward_ranking_list"]);

        // A deleted player leaves the ranking, but People still demands 30 rows, so the place
        // can't stay empty.
        await ann.Ask("user/deleteUser");
        Assert.Equal(["Ben 1"], People((await ben.Ask("game/getTalentRewardUserList", show))["ranking_list"]!));
    }

    /// <summary>
    /// A prize can be claimed for a year, and the ranking of its group is kept as long. If the clock is years off for a while,
    /// nobody may lose a prize.
    /// </summary>
    [Fact]
    public async Task APrizeWaitsForAYearAndGoesWithItsGroup()
    {
        await (await LogIn("Ann")).Win(cups: 99);
        await (await LogIn("Ben")).Win(cups: 1);
        var begin = time.Utc;
        // Adds 50 later weeks to the one group there is, as if the contest had been held all the
        // while.
        Write("""
            with recursive n(i) as (select 1 union all select i + 1 from n where i < 50)
            insert into contest_group (contest, week, opened) select contest, week + i, 0 from n, contest_group
            """);
        // Carl wins at a wrong time 500 weeks ahead, at the right time in week 51, and at a wrong
        // time far in the past. After each win the clock goes to week 51, where Ann looks for her
        // prize. The first jump alone must not cost her the group; Carl's win in week 51 does.
        foreach (int weeks in new[] { 500, 51, -1000 })
        {
            time.Utc = begin.AddDays(7 * weeks);
            await (await LogIn("Carl")).Win(cups: 1);
            time.Utc = begin.AddDays(7 * 51);
            var ended = (await LogIn("Ann")).Login["current_user_talent_show"]!["not_reward_ranking_list"];
            if (weeks == 500) Assert.Equal(["Ann 99", "Ben 1"], People(ended!));
            else Assert.Null(ended);
        }
        // Groups: the first, 50 copies and three opened by Carl, less the first, make 53. Places:
        // Ann, Ben and three of Carl's, less Ann's and Ben's, make 3.
        Assert.Equal((53, 3), (Read("select count(*) from contest_group"), Read("select count(*) from contest_place")));
    }

    [Fact]
    public async Task WhoComesOnTheLastEveningMeetsRivalsWhoPlayedAllWeek()
    {
        // Sunday 19:00 Pacific time, two hours before the show ends. Ann has a single cup, so the
        // best score is a bot's.
        time.Utc = Utc("2027-01-11T03:00:00Z");
        var ann = await LogIn("Ann");
        await ann.Win(cups: 1);
        var best = (await ann.Ask("game/getTalentRankingInfo", ann.Show!.ToJsonString()))["talentRankingInfo"]!["ranking_list"]![0]!;
        Assert.InRange((int)best["score"]!, 40, 300);
    }

    [Fact]
    public async Task ALeaguesRoundsComeBackLate()
    {
        var ann = await LogIn("Ann");
        SpecDataManager.Instance.LoadLocalSpecData();
        var rounds = new LeagueRounds(MapDataLoader.LoadDifficulties()!, SpecDataManager.Instance.GetVersionSpec()!.max_level);
        // Each pass moves the clock on by a week, so the server names the seed of another league.
        for (int week = 0; week < 3; week++, time.Utc = time.Utc.AddDays(7))
        {
            int seed = (int)(await ann.Ask("league/getLeagueInfo"))["league_info"]!["random_seed"]!;
            // Windows of six rounds, from 1 to 6 up to 55 to 60, hold six different maps each. A
            // map can therefore return after six rounds at the earliest.
            for (int first = 1; first <= 55; first++)
                Assert.Distinct(Enumerable.Range(first, 6).Select(round => rounds.MapOf(round, seed)));
        }
    }

    [Fact]
    public async Task EachLeagueBeginsAnew()
    {
        var ann = await LogIn("Ann");
        Assert.Null(ann.Login["current_user_league"]!["user_league"]);
        var first = await ann.Ask("league/getLeagueInfo");
        int league = (int)first["league_info"]!["id"]!, version = await Version(ann);
        // Level 1 is won twice, in two games, but counts once: the player stands at level 2 with 5
        // tiaras, not 10.
        for (int i = 0; i < 2; i++) await ann.WinLeague(league, level: 1, tiaras: 5);
        Assert.Equal((2, 5), Reached(await ann.Ask("league/getLeagueInfo")));
        Assert.Equal(["Ann 5"], People((await ann.Ask("league/getLeagueRankingInfo"))["league_ranking_info"]!["ranking_list"]!));

        time.Utc = time.Utc.AddDays(7);
        ann = await LogIn("Ann");
        Assert.Null(ann.Login["current_user_league"]!["user_league"]);
        Assert.Equal(["Ann 5"], People(ann.Login["current_user_league"]!["not_reward_ranking_list"]!));
        var second = await ann.Ask("league/getLeagueInfo");
        // A round that was begun before the league's end still counts for that league, until the prize is claimed.
        await ann.WinLeague(league, level: 2, tiaras: 5);
        // The late win went to the old league, so the new one still stands at its beginning.
        Assert.Equal((1, 0), Reached(await ann.Ask("league/getLeagueInfo")));
        string ended = $$"""{"league_id":{{league}}}""";
        Assert.Equal(["Ann 10"], People((await ann.Ask("league/getRewardUserList", ended))["ranking_list"]!));
        await ann.Ask("league/setRankingReward", ended);
        // After the claim the old ranking is closed, and this win leaves it at 10.
        await ann.WinLeague(league, level: 3, tiaras: 5);
        Assert.Equal(["Ann 10"], People((await ann.Ask("league/getRewardUserList", ended))["ranking_list"]!));
        // The table's version must rise with the new league, or a game that compares versions
        // wouldn't notice it.
        Assert.True((int)second["league_info"]!["id"]! > league && await Version(ann) > version);
    }

    [Fact]
    public void AGameLeftOpenFollowsTheLeagues()
    {
        // Game and server share one clock, so both pass the league's end together.
        PlayerNeeds.Clock = time;
        StartGame(new(address), static () => IsLoggedIn && End() == Utc("2027-01-07T08:00:00Z"));
        time.Utc = Utc("2027-01-07T08:00:01Z");
        // Nobody logs in again or restarts here: the open game has to fetch the next league by
        // itself.
        PlayUntil(static () => End() == Utc("2027-01-14T08:00:00Z"));

        static DateTime? End() => SpecDataManager.Instance.GetCurrentLeagueSpec()?.end_datetime.ToUniversalTime();
    }

    [Fact]
    public async Task AllPlayersAreRankedByLevel()
    {
        var ann = await LogIn("Ann");
        var ranking = (await ann.Ask("game/getGlobalRankingInfo"))["globalRankingInfo"]!;
        var rows = ranking["ranking_list"]!.AsArray();
        // Ranks count from 1, list positions from 0.
        Assert.Equal("Ann", (string)rows[(int)ranking["my_ranking"]! - 1]!["nickname"]!);
        AssertSorted(rows);
        Assert.All(rows, static row => Assert.True(Nicknames.IsAllowed((string?)row!["nickname"]), $"{row["nickname"]}"));
        Assert.Distinct(rows.Select(static row => (string?)row!["nickname"]));
        // The rows with league_info are exactly those that share the highest score.
        Assert.Equal(rows.Where(row => (int)row!["score"]! == (int)rows[0]!["score"]!), rows.Where(static row => row!["league_info"] != null));
        var teams = (await ann.Ask("guild/getGuildGlobalRankingInfo"))["globalRankingInfo"]!["ranking_list"]!.AsArray();
        Assert.Equal(12, teams.Count);
        AssertSorted(teams);
    }

    /// <summary>
    /// The name is also the device id, so a second login with it reaches the same player. Login is
    /// a snapshot: to see what the server says after a change of time or a claim, log in again.
    /// </summary>
    async Task<Player> LogIn(string name)
    {
        var reply = (await PlainClient.Post(address, "user/login",
            new JsonObject { ["device_id"] = name, ["auth_platform"] = "guest", ["nickname"] = name }.ToJsonString()))["data"]!;
        return new(address, reply);
    }

    /// <summary>
    /// Lists the people in a group's ranking, with their scores. Checks that the ranking is complete and sorted, with bots in the
    /// other places.
    /// </summary>
    static IEnumerable<string> People(JsonNode ranking)
    {
        // The checks run as soon as People is called, even if nobody reads the names it returns.
        Assert.Equal(30, ranking.AsArray().Count);
        AssertSorted(ranking.AsArray());
        // Uids from 10,000,000 on are taken for people, those below for bots.
        return ranking.AsArray().Where(static row => (int)row!["uid"]! >= 10_000_000).Select(static row => $"{row!["nickname"]} {row["score"]}");
    }

    static void AssertSorted(JsonArray rows)
    {
        // Equal scores still get different ranks: the ranks must run 1, 2, 3 without a gap or a
        // repeat.
        Assert.Equal(Enumerable.Range(1, rows.Count), rows.Select(static row => (int)row!["rank"]!));
        Assert.Equal(rows.Select(static row => (int)row!["score"]!).OrderDescending(), rows.Select(static row => (int)row!["score"]!));
    }

    static async Task<int> Version(Player player) =>
        (int)(await player.Ask("spec/getSpecDataVersion")).AsArray().Single(static row => (string)row!["spec_name"]! == "league")!["version"]!;

    static (bool, int) First(JsonNode show) => ((bool)show["is_first"]!, (int)show["my_ranking"]!);
    static (int, int) Reached(JsonNode info) => ((int)info["user_league"]!["level"]!, (int)info["user_league"]!["tiara"]!);
    static DateTime Utc(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
    static DateTime Utc(int seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    sealed record Player(string Address, JsonNode Login)
    {
        /// <summary>
        /// The last level that any player has won. Each win takes the next number, so that no level is won twice.
        /// </summary>
        static int level;

        /// <summary>
        /// The show as the last win's reply gave it, or null if none was open. Its JSON serves as
        /// the body of requests about that show.
        /// </summary>
        public JsonNode? Show { get; private set; }

        /// <summary>
        /// Only for requests that should succeed; the refused ones go through Code, which looks at
        /// the code and not at the data.
        /// </summary>
        public async Task<JsonNode> Ask(string path, string body = "{}") => (await Post(path, body))["data"]!;
        public async Task<int> Code(string path, string body) => (int)(await Post(path, body))["code"]!;

        /// <summary>Wins a level, and returns what the server then says of the talent show.</summary>
        /// <param name="times">How often the report of the win arrives.</param>
        /// <param name="isForgotten">Whether the device died before it had kept the last win, so that its level is won again.</param>
        public async Task<JsonNode> Win(int cups, int times = 1, bool isForgotten = false)
        {
            if (!isForgotten) level++;
            // The server gives a new game id on each call, so only the reports in the loop below
            // are repeats of one game.
            int game = (int)(await Ask("game/gameStart", $$"""{"gid":{{level}}}"""))["game_id"]!;
            JsonNode reply = null!;
            for (int i = 0; i < times; i++) reply = await Ask("game/gameEnd", $$"""{"game_id":{{game}},"is_clear":1,"current_cup":{{cups}},"result_cup":99}""");
            Show = reply["user_talent_show_info"]!["user_talent_show"];
            return reply["user_talent_show_info"]!;
        }

        /// <summary>
        /// Unlike Win, this takes the level from the caller, who can thus win a level twice or
        /// report to a league that has ended.
        /// </summary>
        public async Task WinLeague(int league, int level, int tiaras)
        {
            int game = (int)(await Ask("league/gameStart", $$"""{"gid":{{level}},"original_gid":101,"league_id":{{league}}}"""))["game_id"]!;
            await Ask("league/gameEnd", $$"""{"game_id":{{game}},"gid":{{level}},"is_clear":1,"league_id":{{league}},"current_tiara":{{tiaras}}}""");
        }

        Task<JsonNode> Post(string path, string body) => PlainClient.Post(Address, path, body, (string)Login["token"]!);
    }
}

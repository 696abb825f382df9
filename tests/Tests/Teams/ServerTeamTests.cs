/*
 * Checks the rules of teams by sending a running server the same kinds of request that a game
 * sends. The constructor starts the server with a clock that tests move by hand. LogIn then gives
 * a client for each player, Post and Join return the answer's code, and Told returns the kind of
 * chat notice that the answer carries. What bots do shows once a test has moved the clock and asks
 * again. Some tests change the database with Write to imitate damaged or older files, and one runs
 * the game itself against the server.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Guild;
using Velmorra.Net;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Teams;

public sealed class ServerTeamTests : ServerTest
{
    /// <summary>
    /// Codes that the tests expect in answers. Unreadable stands for field values that createGuild
    /// refuses, NotAllowed for a readable request that breaks a rule, such as a founder below level
    /// 21 or a fourth co-leader.
    /// </summary>
    const int Ok = 200, NotAllowed = 9004, Full = 9005, NoRequest = 9008, Removed = 9013, InATeam = 9014, Unreadable = 1;

    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };
    readonly string address;

    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so this runs before each
    /// of them. The clock is set before the server starts.
    /// </summary>
    public ServerTeamTests()
    {
        Clock = time;
        address = StartServer().ToString();
    }

    [Fact]
    public async Task OnePlaceIsTakenOnce()
    {
        int team = await (await LogIn("Ann")).Found("Crowd");
        // The founder is the first member, so i runs from 2 to 49: 48 joins make 49 members and
        // leave one of the 50 places.
        for (int i = 2; i < 50; i++) Assert.Equal(Ok, await Join(await LogIn($"Member{i}"), team));
        // All eight have logged in before the race begins, so that only their joins compete.
        var late = await Task.WhenAll(Enumerable.Range(0, 8).Select(i => LogIn($"Late{i}")));
        // Task.Run lets the eight joins overlap. Which player wins is open, so the answers are
        // sorted before the comparison: one 200, then seven times 9005.
        var answers = await Task.WhenAll(late.Select(player => Task.Run(() => Join(player, team))));
        Assert.Equal([Ok, .. Enumerable.Repeat(Full, 7)], answers.Order());
        Assert.Equal(50, (await late[0].Members(team)).Length);
    }

    [Fact]
    public async Task TheTeamOutlivesItsLeaders()
    {
        TeamClient ann = await LogIn("Ann"), ben = await LogIn("Ben"), eva = await LogIn("Eva");
        int team = await ann.Found("Heirs");
        await Join(ben, team);
        // Half an hour lets bots fill the open team to eight: Ann, Ben and six bots. Eva joins
        // afterwards as the ninth, because players may go beyond the size at which bots stop.
        time.Utc = time.Utc.AddMinutes(30);
        await Join(eva, team);
        Assert.Equal(8 + 1, (await ann.Members(team)).Length);
        // Eva came last, so when she follows Ann as leader, it is her role that decides and not
        // her time in the team. Ann has to name her before leaving.
        await Post(ann, "setUserCoLeader", team, eva.Uid);
        await Post(ann, "leaveGuild", team);
        // A row of Members is a name and a role: 9 is the leader and 1 a plain member.
        Assert.Contains("Eva 9", await ann.Members(team));
        await eva.AskPlain("user/deleteUser");
        var left = await ann.Members(team);
        // Deleting an account must also pass the lead on. It goes to Ben, although six bots are in
        // the team too.
        Assert.Contains("Ben 9", left);
        Assert.DoesNotContain(left, static row => row.StartsWith("Eva"));
        Assert.Equal((0, team), (await ann.Team(), await ben.Team()));

        int alone = await ann.Found("Alone");
        // The clock hasn't moved since the founding, so no bot has joined, and the team ends with
        // its only member. A later join gets 9002.
        await Post(ann, "leaveGuild", alone);
        Assert.Equal(9002, await Join(ann, alone));
    }

    [Fact]
    public async Task LeadersAnswerWhoAsks()
    {
        TeamClient ann = await LogIn("Ann"), ben = await LogIn("Ben"), eva = await LogIn("Eva");
        int first = await ann.Found("First", isClosed: true), second = await eva.Found("Second", isClosed: true);
        // Ben hasn't asked yet, so there is nothing to accept. A leader can't pull in a player who
        // made no request.
        Assert.Equal(NoRequest, await Post(ann, "acceptJoinUser", first, ben.Uid));
        // Notice 51 is a request to join. Asking the first team twice gives the same notice again,
        // but the pending list below holds that team once.
        foreach (int team in new[] { first, first, second }) Assert.Equal(51, await Told(ben, "joinGuild", team));
        Assert.Equal([first, second], (await ben.AskPlain("guild/getUserPendingList"))["pending_list"]!.AsArray().Select(static row => (int)row!["guild_id"]!));
        Assert.Equal(55, await Told(ann, "rejectJoinUser", first, ben.Uid));
        // A refusal (55) isn't final: Ben may ask again and be accepted (52).
        Assert.Equal(51, await Told(ben, "joinGuild", first));
        Assert.Equal(52, await Told(ann, "acceptJoinUser", first, ben.Uid));
        // Ben now belongs to the first team, so the second leader's acceptance comes too late. The
        // refusal after it finds that his request is gone.
        Assert.Equal(InATeam, await Post(eva, "acceptJoinUser", second, ben.Uid));
        Assert.Equal(NoRequest, await Post(eva, "rejectJoinUser", second, ben.Uid));
        Assert.Equal(first, await ben.Team());

        // This call names its target in uid instead of target_uid, so Told can't send it. The
        // notice (54) must be about Ben, who was removed, and not about Ann, who removed him.
        var notice = (await ann.Ask("guild/banGuildUser", new() { ["guild_id"] = first, ["uid"] = ben.Uid }))["chat_data"]!;
        Assert.Equal((54, ben.Uid, "Ben", ben.Uid),
            ((int)notice["message_type"]!, (int)notice["uid"]!, (string)notice["name"]!, (int)notice["extra_param"]!["memberID"]!));
        // The team is closed, so a join would normally become a request. For somebody who was
        // removed, not even that is taken.
        Assert.Equal(Removed, await Join(ben, first));
        Assert.Equal(0, await ben.Team());
    }

    [Fact]
    public async Task ThreeCoLeadersAreEnough()
    {
        var ann = await LogIn("Ann");
        int team = await ann.Found("Helpers");
        int[] codes = new int[4];
        for (int i = 0; i < codes.Length; i++)
        {
            var helper = await LogIn($"Helper{i}");
            // A helper has to be a member before the promotion. The codes are kept in order, to
            // show that the first three pass and the fourth is refused.
            await Join(helper, team);
            codes[i] = await Post(ann, "setUserCoLeader", team, helper.Uid);
        }
        Assert.Equal([Ok, Ok, Ok, NotAllowed], codes);
    }

    /// <summary>
    /// The server must refuse values that the game's own form never sends. The player's level comes from the server's record.
    /// </summary>
    [Theory]
    [InlineData("Abc", "", 1, 1, 0, 21, Ok)]
    [InlineData("Abc", "", 1, 1, 0, 20, NotAllowed)]
    [InlineData("Ab", "", 1, 1, 0, 30, Unreadable)]
    [InlineData("a name", "", 1, 1, 0, 30, Unreadable)]
    [InlineData("Shithouse", "", 1, 1, 0, 30, Unreadable)]
    [InlineData("Abc", "Arse", 1, 1, 0, 30, Unreadable)]
    [InlineData("Abc", "Two\nlines", 1, 1, 0, 30, Unreadable)]
    [InlineData("Abc", "", 13, 1, 0, 30, Unreadable)]
    [InlineData("Abc", "", 1, 3, 0, 30, Unreadable)]
    [InlineData("Abc", "", 1, 2, 50, 49, Unreadable)]
    [InlineData("Abc", "", 1, 2, 50, 50, Ok)]
    public async Task WhatNoFormSendsFoundsNoTeam(string name, string comment, int logo, int type, int minimum, int level, int expected) =>
        Assert.Equal(expected, await (await LogIn("Ann", level)).Code("guild/createGuild",
            new() { ["name"] = name, ["comment"] = comment, ["logo"] = logo, ["type"] = type, ["minimum_level"] = minimum }));

    [Fact]
    public async Task SomebodyAloneFindsCompany()
    {
        TeamClient ann = await LogIn("Ann"), ben = await LogIn("Ben");
        int own = await ann.Found("Growing");
        var teams = (await ben.Ask("guild/guildList", [])).AsArray();
        // Ann's team comes first. Nobody else has founded one here, so the other twelve come from
        // the server itself.
        Assert.Equal((13, own), (teams.Count, (int)teams[0]!["guild_id"]!));
        Assert.Contains(teams, static row => (int)row!["user_count"]! == 50);
        Assert.Equal(["KeyholeClub"], teams.Where(static row => (int)row!["type"]! == 2).Select(static row => (string)row!["name"]!));
        // The last two are sorted by name, since their order between themselves doesn't matter.
        Assert.Equal(["ParquetPirates", "VelvetHammers"], teams.TakeLast(2).Select(static row => (string)row!["name"]!).Order());
        // The search ignores case and looks inside names: "HOLE" finds KeyholeClub, the one closed
        // team in the list.
        int closed = (int)(await ben.Ask("guild/searchGuild", new() { ["search_name"] = "HOLE" }))[0]!["guild_id"]!;

        // A closed team of bots answers only after a while: Ben gets notice 51 and still has no
        // team. By the end of the hour below he is a member.
        Assert.Equal(51, await Told(ben, "joinGuild", closed));
        Assert.Equal(0, await ben.Team());
        var sizes = new List<int>();
        // Ten steps of six minutes make one hour. Reading the size after each step shows that
        // growth is gradual: one to three bots have joined Ann after the first step, and seven
        // after the last.
        for (int minute = 0; minute < 60; minute += 6)
        {
            time.Utc = time.Utc.AddMinutes(6);
            sizes.Add((await ann.Members(own)).Length);
        }
        Assert.Equal((closed, 8), (await ben.Team(), sizes[^1]));
        Assert.InRange(sizes[0], 2, 4);
    }

    [Fact]
    public async Task AClosedTeamIsAskedUntilItHasEight()
    {
        var ann = await LogIn("Ann");
        int team = await ann.Found("Choosy", isClosed: true);
        time.Utc = time.Utc.AddHours(1);
        // Bots can't enter a closed team by themselves, so Ann is still alone after an hour, and
        // their requests wait in the chat.
        Assert.Single(await ann.Members(team));
        await using var chat = await ChatClient.Enter(ann, team);
        int[] asking = [.. chat.Heard.Values.Where(static row => (int)row["message_type"]! == 51).Select(static row => (int)row["uid"]!)];
        // Seven requests and Ann make eight, the size up to which bots come.
        Assert.Equal(7, asking.Length);
        Assert.Equal(55, await Told(ann, "rejectJoinUser", team, asking[0]));
        // Six acceptances make seven members, which leaves room for one more bot to ask in the
        // next hour.
        foreach (int uid in asking[1..]) Assert.Equal(52, await Told(ann, "acceptJoinUser", team, uid));
        time.Utc = time.Utc.AddHours(1);
        // The largest possible time asks for the newest page of the history.
        await chat.Send(new() { ["action"] = "history", ["lastItemTime"] = long.MaxValue });
        var page = await chat.Wait(static frame => (string)frame["action"]! == "history");
        // Single also proves that answered requests no longer stand in the history as 51. The one
        // left must come from a new bot, not from the one that was refused.
        int last = (int)page["items"]!.AsArray().Single(static row => (int)row!["message_type"]! == 51)!["uid"]!;
        Assert.DoesNotContain(last, asking);
    }

    /// <summary>
    /// After some refusals, bots stop asking to join a team. If nobody answers a bot's request, the bot takes it back.
    /// </summary>
    [Fact]
    public async Task TheComputersPlayersUnderstandANo()
    {
        TeamClient ann = await LogIn("Ann"), ben = await LogIn("Ben");
        int strict = await ann.Found("Strict", isClosed: true), silent = await ben.Found("Silent", isClosed: true);
        await using var chat = await ChatClient.Enter(ben, silent);
        time.Utc = time.Utc.AddHours(1);
        Assert.Equal(7, await Asking(ann, strict));
        // This connection was open before the hour passed, so the seven requests must arrive as
        // live frames and not only in the history.
        await ChatClient.Until(() => chat.Live.Count(static frame => (int?)frame["message_type"] == 51) == 7);
        foreach (int uid in (await Requests(ann, strict)).Take(3)) Assert.Equal(55, await Told(ann, "rejectJoinUser", strict, uid));
        time.Utc = time.Utc.AddHours(3);
        // Seven requests less three refusals leave four. After one refusal another bot would still
        // ask, but after three none does, even in three hours.
        Assert.Equal(4, await Asking(ann, strict));

        int[] early = await Requests(ben, silent);
        time.Utc = time.Utc.AddHours(20);
        Assert.Equal(0, await Asking(ann, strict));
        // New bots may have asked the silent team meanwhile, so its list needn't be empty. It just
        // may not hold any of the early requests.
        Assert.Empty(early.Intersect(await Requests(ben, silent)));
        // A request that is taken back is announced with 55, the same kind as a refusal, and
        // memberID names the bot.
        await ChatClient.Until(() => early.All(uid => chat.Live.Exists(frame => (int?)frame["message_type"] == 55
            && (int)frame["extra_param"]!["memberID"]! == uid)));
    }

    static async Task<int> Asking(TeamClient leader, int team) => (await Requests(leader, team)).Length;

    /// <summary>
    /// Enters the chat anew for each call and reads the requests from what comes on entering, so
    /// the result is what the server holds at that moment.
    /// </summary>
    static async Task<int[]> Requests(TeamClient leader, int team)
    {
        await using var chat = await ChatClient.Enter(leader, team);
        return [.. chat.Heard.Values.Where(static row => (int)row["message_type"]! == 51).Select(static row => (int)row["uid"]!)];
    }

    /// <summary>
    /// A server of an earlier version may have accepted an impossible level. The rankings and the search must still work.
    /// </summary>
    [Fact]
    public async Task ARowThatMakesNoSenseClosesNoList()
    {
        var ann = await LogIn("Ann");
        int team = await ann.Found("Hackers");
        // 2147483647 is the largest int: one more, or the sum with another member's level, no
        // longer fits into 32 bits. Writing to the table goes around the checks of a normal save.
        Write($"update player set record = json_set(record, '$.gid', 2147483647) where uid = {ann.Uid}");
        Assert.NotEqual(0, (int)(await ann.AskPlain("game/getGlobalRankingInfo"))["globalRankingInfo"]!["my_ranking"]!);
        Assert.NotEqual(0, (int)(await ann.AskPlain("guild/getGuildGlobalRankingInfo"))["globalRankingInfo"]!["my_ranking"]!);
        Assert.Equal(team, (int)(await ann.Ask("guild/searchGuild", new() { ["search_name"] = "Hackers" }))[0]!["guild_id"]!);
    }

    /// <summary>An earlier server had no table of profiles, and accepted records that can't be read.</summary>
    [Fact]
    public async Task TheFileOfAnOldServerGoesOn()
    {
        TeamClient ann = await LogIn("Ann", 40), ben = await LogIn("Ben", 50);
        int team = await ann.Found("Oldies");
        await Join(ben, team);
        // Foreign keys are off so that the player table can be dropped while others refer to it.
        // The copy goes by position, so the columns of old must keep the order of player. The
        // added row holds JSON that breaks off after "gid".
        Write("""
            pragma foreign_keys = off;
            drop trigger profile_begins; drop trigger profile_changes; drop table profile;
            create table old (uid integer primary key, record text not null, created integer not null, seen integer not null, saved_by blob);
            insert into old select * from player;
            insert into old values (10000001, '{"gid":', 1, 1, null);
            drop table player; alter table old rename to player;
            """);
        // Ann's level is saved after the change, while Ben's comes from a row that was already
        // there. Both must show, the higher one first.
        await ann.Save("gid", 60);
        Assert.Equal([60, 50],
            (await ben.Ask("guild/guildInfo", new() { ["guild_id"] = team }))["member_list"]!.AsArray().Select(static row => (int)row!["gid"]!));
    }

    /// <summary>
    /// The server's damaged file has lost the leader, but not the team. The next login of the leader's game brings them back.
    /// </summary>
    [Fact]
    public async Task ALostPlayerKeepsThePlaceInTheTeam()
    {
        TeamClient ann = await LogIn("Ann"), ben = await LogIn("Ben");
        int team = await ann.Found("Keepers");
        await Join(ben, team);
        // With foreign keys on, SQLite could refuse these deletes or carry them on to the place in
        // the team. Here that place must stay, with nobody behind it.
        Write($"pragma foreign_keys = off; {string.Concat(new[] { "device", "profile", "player" }.Select(table => $"delete from {table} where uid = {ann.Uid};"))}");
        // The lost leader keeps the role 9, but the name is gone, so the list shows "Player".
        Assert.Equal(["Ben 1", "Player 9"], (await ben.Members(team)).Order());
        // known_uid is the number that the leader's game still remembers. The server takes it up
        // again, so the kept place gets its name back.
        await PlainClient.Post(address, "user/login", $$"""{"device_id":"Ann","auth_platform":"guest","known_uid":{{ann.Uid}},"nickname":"Ann"}""");
        Assert.Equal(["Ann 9", "Ben 1"], (await ben.Members(team)).Order());
    }

    [Fact]
    public async Task ATeamThatIsOpenedLaterGrowsToo()
    {
        var ann = await LogIn("Ann");
        int team = await ann.Found("Softened", isClosed: true);
        time.Utc = time.Utc.AddHours(1);
        Assert.Single(await ann.Members(team));
        // Type 1 is open and 2 is closed. The first hour brought no members, so those counted
        // below came after the change.
        Assert.Equal(200, await ann.Code("guild/modifyGuild", new() { ["guild_id"] = team, ["logo"] = 1, ["type"] = 1, ["comment"] = "" }));
        time.Utc = time.Utc.AddHours(1);
        Assert.Equal(8, (await ann.Members(team)).Length);
    }

    [Fact]
    public async Task MembersAreTheSameEverywhere()
    {
        var ann = await LogIn("Ann", level: 77);
        int own = await ann.Found("Mirror");
        time.Utc = time.Utc.AddHours(1);
        // ToDictionary throws on a repeated key, so this also checks that no player is ranked
        // twice.
        var players = (await ann.AskPlain("game/getGlobalRankingInfo"))["globalRankingInfo"]!["ranking_list"]!.AsArray()
            .ToDictionary(static row => (int)row!["uid"]!);
        foreach (var row in (await ann.AskPlain("guild/getGuildGlobalRankingInfo"))["globalRankingInfo"]!["ranking_list"]!.AsArray())
        {
            var team = await ann.Ask("guild/guildInfo", new() { ["guild_id"] = (int)row!["guild_id"]! });
            var members = team["member_list"]!.AsArray();
            int[] levels = [.. members.Select(static member => (int)member!["gid"]!)];
            // A team's score is the sum of its members' levels, and the ranking and the team's own
            // page must agree on it.
            Assert.Equal((int)row["score"]!, levels.Sum());
            Assert.Equal(levels.OrderDescending(), levels);
            Assert.Equal((int)row["score"]!, (int)team["info"]!["guild_score"]!);
            Assert.All(members, member =>
            {
                // The lookup fails if a member of a ranked team is missing from the players'
                // ranking. The score there is one below the level: Ann's 77 gives 76.
                var ranked = players[(int)member!["uid"]!]!;
                Assert.Equal(((string)member["nickname"]!, (int)member["gid"]! - 1, (string)row["guild_name"]!),
                    ((string)ranked["nickname"]!, (int)ranked["score"]!, (string)ranked["guild_name"]!));
            });
        }
        Assert.Equal(own, (int)players[ann.Uid]!["guild_id"]!);
    }

    [Fact]
    public async Task NoTeamFallsWhenItsMembersHaveFinished()
    {
        var before = new Dictionary<int, int>();
        // The clock moves after each round's checks, so month 0 is the starting state and the last
        // check comes 17 times 30 days later.
        for (int month = 0; month < 18; month++, time.Utc = time.Utc.AddDays(30))
            foreach (var team in (await (await LogIn("Ann")).AskPlain("guild/getGuildGlobalRankingInfo"))["globalRankingInfo"]!["ranking_list"]!.AsArray())
            {
                int id = (int)team!["guild_id"]!, score = (int)team["score"]!;
                // A team seen for the first time is compared with 0. One that drops out of the
                // ranking keeps its last score here and is compared with it on its return.
                Assert.True(score >= before.GetValueOrDefault(id),
                    $"{team["guild_name"]} fell from {before.GetValueOrDefault(id)} to {score} in month {month}");
                before[id] = score;
            }
    }

    [Fact]
    public void TheGameAndItsServerUnderstandEachOther()
    {
        // The level has to be stored before the game starts, because the game reads it from there.
        // It comes back from the server as the member's gid.
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 30 }));
        StartGame(new(address), static () => IsLoggedIn && VelmoAuth.AuthData != null);
        int me = PlayerDataManager.UserID;
        // The condition is asked again while the game runs, so a founding that is refused at first
        // is sent again until it succeeds.
        PlayUntil(() => Await(VelmorraGuild.CreateGuild(new(me, 3, "Real", "Hi", 1, 0))).Code == VelmorraGuild.EnumErrorCode.SUCCESS);
        var team = Await(VelmorraGuild.SearchGuild(new(me, "Real"))).Reply!.data![0];
        var info = Await(VelmorraGuild.GuildInfo(new(team.guild_id))).Reply!.data!;
        Assert.Equal((3, "Hi", me, 30, 9),
            (info.info.logo, info.info.comment, info.member_list[0].uid, info.member_list[0].gid, info.member_list[0].user_level));
        var (left, code) = Await(VelmorraGuild.LeaveGuild(new(team.guild_id, me)));
        Assert.Equal((VelmorraGuild.EnumErrorCode.SUCCESS, me), (code, left!.data!.chat_data!.extra_param!.memberID));
    }

    /// <summary>
    /// Level 30 is enough to found a team, which takes at least 21.
    /// </summary>
    Task<TeamClient> LogIn(string name, int level = 30) => TeamClient.LogIn(address, name, level);

    static Task<int> Join(TeamClient player, int team) => Post(player, "joinGuild", team);
    /// <summary>
    /// Calls without a target send target_uid 0. A refusal comes back as a code, so tests can
    /// compare it.
    /// </summary>
    static Task<int> Post(TeamClient player, string call, int team, int target = 0) =>
        player.Code($"guild/{call}", new() { ["guild_id"] = team, ["target_uid"] = target });

    /// <summary>Sends a request, and returns the kind of notice that the chat gets about it.</summary>
    static async Task<int> Told(TeamClient player, string call, int team, int target = 0) =>
        (int)(await player.Ask($"guild/{call}", new() { ["guild_id"] = team, ["target_uid"] = target }))["chat_data"]!["message_type"]!;
}

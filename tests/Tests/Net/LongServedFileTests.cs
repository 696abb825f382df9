using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;
using Velmorra.Server;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Teams;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>A server's file lives longer than the server's version.</summary>
public sealed class LongServedFileTests : ServerTest
{
    const int Finished = 100_000;

    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };

    /// <summary>
    /// Players who have finished all levels have the same score, whatever level their records claim. While a league runs, its
    /// tiaras decide who ranks higher.
    /// </summary>
    [Fact]
    public async Task AnEarlierFileGoesOnAndFinishersAreRankedByThisWeeksTiaras()
    {
        (Clock, HoldsContests) = (time, true);
        string server = StartServer().ToString();
        var ann = await TeamClient.LogIn(server, "Ann", Finished);
        int team = await ann.Found("Oldies");
        time.Utc = time.Utc.AddMinutes(1);
        var ben = await TeamClient.LogIn(server, "Ben", Finished - 1);
        await ben.Ask("guild/joinGuild", new() { ["guild_id"] = team });
        int league = (int)(await ben.AskPlain("league/getLeagueInfo"))["league_info"]!["id"]!;
        int game = (int)(await ben.AskPlain("league/gameStart", """{"original_gid":1}"""))["game_id"]!;
        string won = $$"""{"game_id":{{game}},"gid":1,"is_clear":1,"current_tiara":9,"league_id":{{league}}}""";
        await ben.AskPlain("league/gameEnd", won);
        // The file gets the table of profiles that the first servers made.
        Write("""
            drop trigger profile_begins; drop trigger profile_changes; drop table profile;
            create table profile (uid integer primary key references player, name text not null, level integer not null, has_pass integer not null, joined integer not null);
            create index profile_by_level on profile (level, joined);
            create trigger profile_begins after insert on player begin insert or replace into profile select new.uid, new.record ->> 'nickname', new.record ->> 'gid', 0, new.created; end;
            insert into profile select uid, record ->> 'nickname', record ->> 'gid', 0, created from player;
            """);

        Assert.Equal(["Ben", "Ann"], await People(ann));
        Assert.Equal(9, (int)(await ann.Ask("guild/guildInfo", new() { ["guild_id"] = team }))["member_list"]!
            .AsArray().Single(static row => (string)row!["nickname"]! == "Ben")!["tiara"]!);
        time.Utc = time.Utc.AddDays(7);
        Assert.Equal(["Ann", "Ben"], await People(ann));
        time.Utc = time.Utc.AddDays(-7);
        Assert.Equal(["Ben", "Ann"], await People(ann));
    }

    /// <summary>
    /// A game may stay open for weeks and send its reports late. So the server keeps attempts and sessions for weeks, and deletes
    /// older ones a few at a time.
    /// </summary>
    [Fact]
    public async Task WhatNobodyNeedsAnyMoreIsForgotten()
    {
        Clock = time;
        string server = StartServer().ToString();
        var (open, _) = await PlainClient.LogIn(server, "open");
        var (closed, _) = await PlainClient.LogIn(server, "closed");
        var (player, _) = await PlainClient.LogIn(server, "player");
        int late = (int)(await PlainClient.Post(server, "game/gameStart", """{"gid":1}""", player))["data"]!["game_id"]!;
        for (int i = 0; i < 3; i++)
        {
            time.Utc = time.Utc.AddDays(35);
            Assert.Equal(200, await PlainClient.Save(server, open, "open", coin: 1, version: i));
            if (i == 0) Write($"with recursive n(i) as (select 1 union all select i + 1 from n where i < 10010) insert into attempt (uid, gid, started) select 1, 1, {time.Seconds} from n");
            server = Server!.Address.ToString();
            await PlainClient.LogIn(server, "player");
            await PlainClient.Post(server, "game/gameStart", """{"gid":1}""", open);
            Assert.Equal(i < 2 ? 1 : 0, Read($"select count(*) from attempt where game_id = {late}"));
            Assert.Equal(i < 2 ? 3 : 2, Read("select count(distinct uid) from session"));
        }
        Assert.Equal(401, await PlainClient.Save(server, closed, "closed", coin: 1, version: 1));
    }

    /// <summary>
    /// Every table about players must have an index by player. Without it, deleting a player would search the whole file, and
    /// everybody would have to wait.
    /// </summary>
    [Fact]
    public void WhateverBelongsToAPlayerIsFoundAtOnce()
    {
        StartServer();
        Assert.Equal(0, Read("""
            select count(*) from sqlite_schema t join pragma_table_info(t.name) c where t.type = 'table' and t.name != 'account' and c.name = 'uid' and c.pk != 1
            and not exists (select 1 from pragma_index_list(t.name) l join pragma_index_info(l.name) i where i.seqno = 0 and i.name = 'uid')
            """));
    }

    /// <summary>Another program may read the server's file, for example to copy it. A second server must refuse to start.</summary>
    [Fact]
    public async Task NoSecondServerWritesToTheFile()
    {
        StartServer();
        Assert.NotEqual(0, Read("select count(*) from team"));
        var error = await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new() { Folder = ServerFolder, Assets = AppFolders.Assets, Port = 0 }));
        Assert.Contains("another server", error.Message);
    }

    static async Task<string[]> People(TeamClient player)
    {
        var rows = (await player.AskPlain("game/getGlobalRankingInfo"))["globalRankingInfo"]!["ranking_list"]!.AsArray();
        int best = rows.Max(static row => (int)row!["score"]!);
        Assert.InRange(best, 100, 1000);
        JsonNode[] people = [.. rows.Where(static row => (int)row!["uid"]! >= 10_000_000).Select(static row => row!)];
        Assert.All(people, row => Assert.Equal(best, (int)row["score"]!));
        return [.. people.Select(static row => (string)row["nickname"]!)];
    }
}

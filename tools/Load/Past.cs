/*
 * Gives the crowd a history by SQL that selects from teams and players already stored, so Write
 * must run after those have been added. Write first stores chat texts and requests for lives, then
 * the days from the oldest on, then the contests week by week. The statements go through the run
 * callback, and so belong to the caller's transaction.
 */
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.Load;

/// <summary>Writes what a server has kept of the crowd's earlier days: chats, requests for lives, levels, logins and contests.</summary>
sealed class Past(Crowd crowd, Action<string> run)
{
    /// <summary>
    /// GroupSize divides the numbered players of a contest, dropping the remainder: numbers 0 to 29
    /// share the first group, and 30 begins the second.
    /// </summary>
    const int LevelsADay = 3, TextsADay = 10, FirstTexts = 60, GroupSize = 30, Week = 7;

    /// <param name="firstTeam">The id of the crowd's first team. The others follow it.</param>
    public void Write(int firstTeam)
    {
        Say(firstTeam);
        // Appending 000 turns seconds into milliseconds. Members write about five minutes before
        // WeekAgo, spread by uid % 10000 milliseconds: uid 10021474 writes 1.474 s earlier than
        // one that ends in 0000.
        run($"""
            insert into chat_message select team, {Crowd.WeekAgo}000 - 300000 - uid % 10000, uid, 'Player', 100, '', {Empty} from team_player where team >= {firstTeam} on conflict do nothing;
            insert or ignore into life_request select uid, team, {Crowd.WeekAgo}000 - 300000 - uid % 10000, {Crowd.WeekAgo} - 300 from team_player where team >= {firstTeam}
            """);
        for (int day = crowd.Days; day > 0; day--) PlayDay(Crowd.WeekAgo - day * Crowd.Day);
        // Counts whole weeks of Pacific time since the Unix epoch, which was a Thursday, so the
        // number changes at midnight before a Thursday there.
        int week = (int)((TimeZoneInfo.ConvertTimeFromUtc(DateTime.UtcNow, PacificTime.Zone) - DateTime.UnixEpoch).TotalDays / Week);
        // With 60 days, 60 / 7 gives 8: eight past weeks with both contests, then this week with
        // an open league only.
        for (int before = crowd.Days / Week; before >= 0; before--)
        {
            // Hold numbers its groups from the highest stored id on, and drops its temporary
            // tables at the end, so contests must be written one after another.
            Hold(RankingEvent.League, week - before, $"level > {Crowd.Levels}", isOver: before > 0);
            if (before > 0) Hold(RankingEvent.TalentShow, week - before, "true", isOver: true);
        }
    }

    const string Empty = "'{}'";

    /// <summary>
    /// With 60 days each team gets 60 + 60 * 10 = 660 texts, one every 8640 s, going back from
    /// WeekAgo.
    /// </summary>
    void Say(int firstTeam) => run($"""
        with recursive n(i) as (select 0 union all select i + 1 from n where i + 1 < {FirstTexts + crowd.Days * TextsADay})
        insert into chat_message select id, ({Crowd.WeekAgo} - i * {Crowd.Day / TextsADay}) * 1000, {crowd.Uid(0)}, 'Player', 1, 'Who has a life for me? I am stuck at the boxes.', {Empty} from team, n where id >= {firstTeam}
        """);

    void PlayDay(long begin)
    {
        // The attempts start ten minutes apart and last one minute, at the level the profile has
        // now.
        for (int i = 0; i < LevelsADay; i++)
            run($"insert into attempt (uid, gid, started, ended, cleared) select uid, level, {begin + i * 600}, {begin + i * 600 + 60}, 1 from profile");
        run($"insert into session (token, uid) select randomblob(32), uid from profile");
    }

    /// <summary>Writes a contest of one week, with its groups of players. If it is over, all have had their prizes.</summary>
    void Hold(RankingEvent contest, int week, string who, bool isOver) => run($"""
        create temp table taking as select uid, (row_number() over (order by uid) - 1) / {GroupSize} place from profile where {who};
        create temp table first as select coalesce(max(id), 0) + 1 id from contest_group;
        insert into contest_group select distinct first.id + place, {(int)contest}, {week}, {Crowd.WeekAgo} from taking, first;
        insert into contest_place (group_id, uid, score, first_game, reward) select first.id + place, uid, uid % 500, 0, {(isOver ? "0" : "null")} from taking, first;
        drop table taking; drop table first
        """);
}

/*
 * Answers requests that look at teams, with data from Team.Find and the Roster. The wrapper from
 * TeamCalls runs before each method here, so bots that were due have already joined when the
 * members are counted. Lists of teams go through Rows, and a single team goes through Show. Only
 * Rank keeps state between requests: known and knownSince hold the last full ranking, which serves
 * all players for a short time.
 */
using Velmorra.Data;
using Velmorra.Guild.Net;
using Velmorra.Net;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>Answers requests to find and view teams: suggestions, searches, members and the ranking.</summary>
sealed class TeamFinder(Roster roster, TeamLife life) : TeamCalls(roster, life)
{
    const int LongestList = 30, Lively = 10;

    /// <summary>Seconds for which the ranking is reused for everybody, if there are very many teams.</summary>
    const int Fresh = 10;

    /// <summary>
    /// The complete ranking in order, not the shortened list of a reply. It must be replaced
    /// together with knownSince.
    /// </summary>
    List<RankInfo> known = [];
    long knownSince;

    public override void AddTo(Routes routes)
    {
        Add(routes, "guildList", Suggest);
        Add(routes, "searchGuild", Search);
        Add(routes, "guildInfo", (packet, call) => Show(call, Team.Get(call, packet.guild_id)));
        Add(routes, "guildUserList", (packet, call) => ByLevel(call, Team.Get(call, packet.guild_id))
            .ConvertAll(static member => Fill(new GuildUserListData(), member)));
        // These two requests aren't TeamPackets, so the wrapper catches up for the player but
        // doesn't gather bots for a requested team.
        AddPlain<ReqBase>(routes, "getUserPendingList", FindAsked);
        AddPlain<RequestPacket_GuildGlobalRank>(routes, "getGuildGlobalRankingInfo", Rank);
    }

    /// <summary>
    /// Suggests teams to the player. The player's own team comes first, then the teams that would accept the player. Open teams come before
    /// closed teams, and new teams before older ones.
    /// </summary>
    object Suggest(TeamPacket packet, Call call) => Rows<GuildListData>(call, Team.Find(call, """
        left join team_player own on own.team = t.id and own.uid = @0
        order by own.status is 2 desc, count < @1 and minimum_level <= @2 and coalesce(own.status not in (2, 4), true) desc, type, created desc, id
        limit @3
        """, call.Player, TeamSize.Most, Roster.Get(call, call.Player).Level, LongestList));

    object Search(TeamPacket packet, Call call) =>
        Rows<SearchGuildData>(call, Team.Find(call, "where instr(lower(name), lower(@0)) order by name != @0, name limit @1", packet.search_name, LongestList));

    /// <summary>The teams that the player has asked to join, and that have not answered yet.</summary>
    static object FindAsked(ReqBase packet, Call call) => new ResponsePacketGuildPendingList
    {
        max_guild_user_count = TeamSize.Most,
        pending_list = Team.Find(call, "join team_player own on own.team = t.id and own.uid = @0 and own.status = 1 order by own.since", call.Player)
            .ConvertAll(static team => new PendingList { guild_id = team.Id, name = team.Name, logo = team.Logo, user_count = team.Count }),
    };

    /// <summary>
    /// Each team needs further queries for the player's status and the members, so callers limit
    /// the list first. The status is the enum's default if the player has no row for the team.
    /// </summary>
    T[] Rows<T>(Call call, List<Team> teams) where T : GuildListData, new() =>
        [.. teams.Select(team => Fill(new T { join_status = (int)TeamPlayer.Status(call, call.Player, team.Id) }, team, Roster.In(call, team.Id)))];

    GuildInfoData Show(Call call, Team team)
    {
        var members = ByLevel(call, team);
        bool hasRivals = members.Exists(static member => !member.IsPerson);
        // The bots' tiaras are fetched only if the team has a bot. A uid may come from just one of
        // the two sources, because ToDictionary throws on duplicates. Members without an entry get
        // the default.
        var tiaras = Tiaras.OfPeople(call, team.Id).Concat(hasRivals ? Tiaras.OfRivals(call, Roster.Levels(call)) : []).ToDictionary();
        return new()
        {
            info = Fill(new GuildInfoInfoData { updated_at = Date(team.Updated), created_at = Date(team.Created), activity = members.Count >= Lively ? 1 : 0 },
                team, members),
            member_list = members.ConvertAll(member => Fill(new GuildInfoMemberListData
            {
                uid = member.Uid, is_season_pass = member.HasPass ? 1 : 0, tiara = tiaras.GetValueOrDefault(member.Uid),
            }, member)),
        };
    }

    /// <summary>The members of a team, the highest level first. The game gives medals to the first members.</summary>
    List<Member> ByLevel(Call call, Team team) => [.. Roster.In(call, team.Id).OrderByDescending(static member => member.Level)];

    /// <summary>
    /// The game expects the level in gid and the role in user_level. The same method fills the rows
    /// of guildUserList and of guildInfo.
    /// </summary>
    static T Fill<T>(T row, Member member) where T : GuildUserListData
    {
        (row.nickname, row.gid, row.assist_count, row.user_level) = (member.Name, member.Level, member.Helps, (int)member.Role);
        return row;
    }

    object Rank(RequestPacket_GuildGlobalRank packet, Call call)
    {
        int own = TeamPlayer.TeamOf(call, call.Player);
        // A ranking is reused only if it is long, recent and contains the player's own team, so
        // that a founder finds a new team at once. One from second 100 serves until 109 and is
        // replaced at 110. A clock that was set back before knownSince also leads to a new
        // ranking.
        bool isFresh = known.Count > Ranks.Whole && call.Now >= knownSince && call.Now < knownSince + Fresh
            && (own == 0 || known.Exists(row => row.guild_id == own));
        if (!isFresh) (known, knownSince) = (RankAll(call), call.Now);
        // Without a team, own is 0 and matches no row, so place is -1 and my_ranking becomes 0.
        // The first row has place 0 and gives 1.
        int place = known.FindIndex(row => row.guild_id == own);
        return new ResponPacket_GuildRank { globalRankingInfo = new() { my_ranking = place + 1, ranking_list = Ranks.Shorten(known, place) } };
    }

    /// <summary>
    /// The sort is stable and starts from the order of ids, so the older of two teams with equal
    /// scores stays ahead. Teams that are missing in the scores count as 0.
    /// </summary>
    List<RankInfo> RankAll(Call call)
    {
        var scores = Roster.Scores(call);
        return
        [
            .. Team.Find(call, "order by id")
                .Select(team => new RankInfo
                {
                    guild_id = team.Id, guild_name = team.Name, guild_logo = team.Logo, score = scores.GetValueOrDefault(team.Id),
                    user_count = team.Count, max_count = TeamSize.Most,
                })
                .OrderByDescending(static row => row.score).Ranked(),
        ];
    }
}

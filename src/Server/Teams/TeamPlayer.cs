using Community.Guild.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>How players are related to teams: asked to join, member, refused, removed, or left. Nobody is in two teams.</summary>
static class TeamPlayer
{
    public const string Table = """
        create table if not exists team_player (uid integer not null, team integer not null references team, status integer not null, role integer not null, since integer not null, helps integer not null default 0, primary key (uid, team));
        create unique index if not exists team_of on team_player (uid) where status = 2;
        create index if not exists team_players on team_player (team, status, uid);
        drop index if exists team_player_in;
        create index if not exists team_player_asking on team_player (since) where status = 1;
        """;

    /// <summary>The player's team; 0 for none.</summary>
    public static int TeamOf(Call call, int uid) =>
        call.Data.Read("select team from team_player where uid = @0 and status = 2", row => row.GetInt32(0), uid) is [var team] ? team : 0;

    public static GuildJoinStatus Status(Call call, int uid, int team) =>
        call.Data.Read("select status from team_player where uid = @0 and team = @1", row => (GuildJoinStatus)row.GetInt32(0), uid, team).SingleOrDefault();

    public static void Set(Call call, int uid, int team, GuildJoinStatus status, long since, GuildMemberType role = GuildMemberType.Member) =>
        call.Data.Execute("insert into team_player (uid, team, status, role, since) values (@0, @1, @2, @3, @4) on conflict do update set status = @2, role = @3, since = @4",
            uid, team, (int)status, (int)role, since);

    public static void SetRole(Call call, int uid, int team, GuildMemberType role) =>
        call.Data.Execute("update team_player set role = @2 where uid = @0 and team = @1", uid, team, (int)role);

    public static void EndRequests(Call call, int uid) => call.Data.Execute("delete from team_player where uid = @0 and status = 1", uid);

    /// <summary>
    /// The member who becomes the team's next leader. Null if nobody is left. People come before bots, then co-leaders before other
    /// members, then older members before newer ones.
    /// </summary>
    public static int? Heir(Call call, int team) =>
        call.Data.Read("select uid from team_player where team = @0 and status = 2 order by uid >= @1 desc, role desc, since, uid limit 1",
            row => (int?)row.GetInt32(0), team, PlayerFile.FirstUid).SingleOrDefault();
}

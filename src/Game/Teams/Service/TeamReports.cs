using Velmorra.Guild.Net;
using Velmorra.Services;

namespace Velmorra.Teams;

/// <summary>Reports when the player founds, joins or leaves a team, or is removed from one.</summary>
public static class TeamReports
{
    sealed class Reported(GuildInfoData team) : IReportedTeam
    {
        public int Id => team.info.guild_id;
        public string Name => team.info.name;
        public int Score => team.info.guild_score;
        public bool IsActive => team.info.activity == 1;
        public bool IsOpen => team.info.type == (int)GuildTypeEnum.Type_Public;
        public int RequiredLevel => team.info.minimum_level;
        public IReadOnlyList<(int Uid, int Role, int Level, int Helps)> Members { get; } =
            [.. team.member_list.Select(member => (member.uid, member.user_level, member.gid, member.assist_count))];
    }

    /// <param name="type">"create", "join", "leave" or "ban".</param>
    /// <param name="team">The team; null after a ban.</param>
    public static void Send(string type, GuildInfoData? team) => AppEventManager.SendAppEventGuild(type, team == null ? null : new Reported(team));
}

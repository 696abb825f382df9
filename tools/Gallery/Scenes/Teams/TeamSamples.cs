/*
 * Makes up teams and members by arithmetic on an index, so that they come out the same at each
 * run. Teams gives the entries of a list, Team a single team with its members, and Join stores
 * such a team where the game looks for the player's own.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Guild.Net;
using Velmorra.Teams;

namespace Velmorra.Gallery;

/// <summary>Sample teams and members, in place of those that a server would send.</summary>
static class TeamSamples
{
    public const int Me = 7, MyTeam = 70;

    static readonly string[] teams = ["Marmalade", "NightOwls", "Sunflowers21", "TheTinyTeapotSocietyOfEverywhere", "Biscuit", "GrandmasAttic"];
    public static readonly string[] People = ["Ada", "Benedikta", "Cosmo", "Delphine", "Emil", "Francescabella", "Gus", "Hyacinth"];

    /// <summary>
    /// As 51 is three times 17, the sizes repeat as 0, 17, 34. Names repeat after six teams, logos
    /// after twelve.
    /// </summary>
    public static List<GuildListData> Teams(int count) => [.. Enumerable.Range(0, count).Select(static i => new GuildListData
    {
        guild_id = i + 1, name = teams[i % teams.Length], logo = i % 12 + 1, user_count = i * 17 % 51,
    })];

    /// <param name="count">How many members the team has.</param>
    /// <param name="role">The player's role in the team, or 0 if the player isn't a member.</param>
    public static GuildInfoData Team(int count, GuildMemberType role = 0)
    {
        // Puts the player a quarter down the list: index 3 of 12, or 0 in a team of one. No index
        // equals -1, so without a role the player is left out.
        int mine = role == 0 ? -1 : count / 4;
        // The player is tested for first, so a team of one consists of the player with the given
        // role, whatever index 0 would get otherwise.
        var members = Enumerable.Range(0, count).Select(i => new GuildInfoMemberListData
        {
            uid = i == mine ? Me : 100 + i, nickname = People[i % People.Length], gid = 21 + i * 7,
            assist_count = i * 13 % 120, is_season_pass = i % 5 == 1 ? 1 : 0,
            user_level = (int)(i == mine ? role : i == 0 ? GuildMemberType.Leader : i is 2 or 5 ? GuildMemberType.SubLeader : GuildMemberType.Member),
        }).ToList();
        return new()
        {
            member_list = members,
            info = new()
            {
                guild_id = role == 0 ? 1 : MyTeam, name = role == 0 ? "NightOwls" : "Marmalade", logo = role == 0 ? 5 : 3, type = 1, user_count = count,
                guild_score = members.Sum(static member => member.gid), minimum_level = 50, activity = count >= 10 ? 1 : 0,
                comment = "We play in the evening, and whoever needs a life gets one.",
            },
        };
    }

    /// <summary>Makes the player a member of the team.</summary>
    public static void Join(GuildInfoData team)
    {
        PlayerDataManager.guild_id = team.info.guild_id;
        GuildManager.Instance.member_list = team.member_list;
        GuildManager.Instance.myGuildinfo = team.info;
    }
}

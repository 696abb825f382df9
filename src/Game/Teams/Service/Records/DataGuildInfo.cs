/*
 * Copies a loaded team into the game's own records, one per member in the reply's order; without a
 * reply, guild stays null.
 */
using Velmorra.Guild.Net;

namespace Community.Guild.Data;

/// <summary>A team with its members.</summary>
public sealed class DataGuildInfo
{
    public DataGuild? guild;
    public List<DataGuildMember> listGuildMember = [];

    public DataGuildInfo() { }

    public DataGuildInfo(GuildInfoData team) =>
        (guild, listGuildMember) = (new(team.info), [.. team.member_list.Select(static row => new DataGuildMember(row))]);
}

using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The lobby's team page.</summary>
public sealed partial class MNTeam : SceneSingleton<MNTeam>
{
    /// <summary>The same list as the <see cref="GuildManager"/>'s.</summary>
    public List<DataGuild> guildDatas = [];
    public List<SearchGuildData> guildSearchList = [];

    /// <summary>Teams that haven't answered the player yet.</summary>
    public List<PendingList> pendingList = [];

    /// <summary>The player among the members.</summary>
    public GuildInfoMemberListData? myGuildData;
}

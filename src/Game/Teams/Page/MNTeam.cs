using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>
/// The lobby's team page. The server may answer after the player has left the lobby, so the player's team is stored outside this page.
/// </summary>
public sealed partial class MNTeam : SceneSingleton<MNTeam>
{
    /// <summary>Teams that the player has asked to join and that haven't answered yet.</summary>
    public List<PendingList> pendingList = [];

    /// <summary>The teams that the player's last search has found, here or elsewhere in the lobby.</summary>
    public IReadOnlyCollection<SearchGuildData> guildSearchList = [];

    /// <summary>The player's own entry in the list of members.</summary>
    public GuildInfoMemberListData? myGuildData;

    /// <summary>The teams that were last suggested to the player.</summary>
    public List<DataGuild> guildDatas => GuildManager.Instance.guildList;

    /// <summary>Whether the player has asked a team to join and waits for its answer.</summary>
    public static bool HasAsked(int guild_id) =>
        IsLive && Instance.pendingList.Exists(team => team.guild_id == guild_id)
        || GuildManager.Instance.guildList.Exists(team => team.UniqueID == guild_id && team.JoinStatus == GuildJoinStatus.REQUEST);

    internal static void Show(Action<MNTeam> change)
    {
        if (IsLive) change(Instance);
    }
}

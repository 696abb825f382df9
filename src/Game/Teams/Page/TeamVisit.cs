using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Opens a popup with any team, from every screen that lists teams.</summary>
static class TeamVisit
{
    public static void OnClickGuildInfo(int guild_id) =>
        GuildManager.Instance.ReqTeamInfo(guild_id, OpenPopuTeamInfo, isJustShow: true, isShowLoading: true);

    static void OpenPopuTeamInfo(GuildInfoRes reply)
    {
        if (reply.data!.info.guild_id == 0) UIManagerLobby.Say("Team_Error_Deleted_Team", -120);
        else ((PopupTeamInfo)PopupManager.Instance.Open(E_Popup.PopupTeamInfo)).Init(reply);
    }
}

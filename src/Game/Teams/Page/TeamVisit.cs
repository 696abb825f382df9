using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Shows any team in a popup, from every screen that names one.</summary>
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

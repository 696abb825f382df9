/*
 * Shows team popups for a player who already leads a sample team. Of enters the player, joins the
 * team and then hands the popup's type and a fill step to PopupRoom. The order matters, because
 * some fill steps read the player's team from GuildManager. Info and Ask serve the two popups that
 * appear in several variants.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Teams;

namespace Velmorra.Gallery;

/// <summary>The popups about teams.</summary>
static class TeamPopupScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("teams/info", static () => Info(12)) { After = 1.5f, IsScreen = true },
        new("teams/info 0", static () => Info(0)) { After = 1.5f },
        new("teams/info 1", static () => Info(1)) { After = 1.5f },
        new("teams/info 50", static () => Info(50)) { After = 1.5f },
        new("teams/info asked", static () => Info(12, hasAsked: true)) { After = 1.5f },
        new("teams/info member", static () => Info(12, GuildMemberType.Member)) { After = 1.5f },
        new("teams/info leader", static () => Info(12, GuildMemberType.Leader)) { After = 1.5f },
        new("teams/search", static () => Of<PopupTeamSearch>(E_Popup.PopupTeamSearch, static _ => { })) { After = 1 },
        new("teams/search list", static () => Of<PopupTeamSearch>(E_Popup.PopupTeamSearch, static popup =>
        {
            // The list has to be in the manager before the click that shows it. ConvertData turns
            // the server's form of the teams into the one kept there.
            GuildManager.Instance.guildList = GuildNetworkRequest.ConvertData(TeamSamples.Teams(30));
            popup.OnClickGuildList();
        })) { After = 1 },
        new("teams/edit", static () => Of<PopupTeamEdit>(E_Popup.PopupTeamEdit, static popup => popup.Init(GuildManager.Instance.myGuildinfo!))) { After = 1 },
        new("teams/logo", static () => Of<PopupTeamLogo>(E_Popup.PopupTeamLogo, static popup => popup.OnClickLogo(3))) { After = 1 },
        new("teams/change", static () => Of<PopupTeamChange>(E_Popup.PopupTeamChange,
            static popup => popup.Init(new() { name = "TheTinyTeapotSocietyEverywhere", logo = 2 }))) { After = 1 },
        new("teams/leave", static () => Of<PopupTeamLeave>(E_Popup.PopupTeamLeave,
            static popup => popup.Init(GuildManager.Instance.myGuildinfo!, null))) { After = 1 },
        new("teams/co-leader", static () => Ask("Team_Appoint_CoLeader", "Team_Appoint_CoLeader_Desc")) { After = 1 },
        new("teams/member", static () => Ask("Team_Demote_CoLeader", "Team_Appoint_CoLeader_Fire_Desc")) { After = 1 },
        new("teams/remove", static () => Ask("Team_Title_Kick_Out", "Team_Kick_Out_Desc_Open", isKickOut: true)) { After = 1 },
    ];

    /// <summary>
    /// The role also decides which team is shown. Without one it is team 1, which isn't the
    /// player's. With one it is team 70, the id that Of has joined.
    /// </summary>
    static SceneObject Info(int count, GuildMemberType role = 0, bool hasAsked = false) => Of<PopupTeamInfo>(E_Popup.PopupTeamInfo, popup =>
    {
        if (hasAsked)
        {
            // The team page holds this list, but is hidden, as it needs a lobby around it.
            MNTeam.Instance.Object.Active = false;
            // TeamSamples.Team gives the id 1 to a team without a role, so this request belongs to
            // the very team that the popup shows.
            MNTeam.Instance.pendingList.Add(new() { guild_id = 1 });
        }
        popup.Init(new() { data = TeamSamples.Team(count, role) });
    });

    static SceneObject Ask(string title, string desc, bool isKickOut = false) =>
        Of<PopupTeamKickOut>(E_Popup.PopupTeamKickOut, popup => popup.Init(null, title, desc, "Francescabella", isKickOut));

    static SceneObject Of<T>(E_Popup type, Action<T> fill) where T : Popup
    {
        SamplePlayer.Enter(new() { uid = TeamSamples.Me, gid = 64, nickname = "Vexa" });
        // The popups for editing and leaving are filled from myGuildinfo, which would be missing
        // or stale without this.
        TeamSamples.Join(TeamSamples.Team(12, GuildMemberType.Leader));
        return PopupRoom.Of<T>(type, fill);
    }
}

/*
 * Shows one DataGuild entry in a TeamRow, with one action for viewing the team and one for the
 * button that marks a waiting request.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>A row for a team that was suggested or found.</summary>
sealed class GuildTeamViewSlot : DynamicContent<DataGuild>
{
    public static readonly Template Template = new(nameof(GuildTeamViewSlot), static () => new GuildTeamViewSlot().Build());

    readonly TeamRow row;

    GuildTeamViewSlot() => row = new(OnClickGuildInfo, OnClickPending);

    Rect Build() => new(TeamRow.Breadth, TeamRow.Tallness) { Components = { this }, Children = { row } };

    /// <summary>
    /// The waiting button needs both conditions: a private team and a request in MNTeam. A public
    /// team therefore shows no button, even if a request is listed.
    /// </summary>
    public override void Refresh() =>
        row.Show(data!.Name, data.Logo, data.MemberCnt,
            data.Type == (int)GuildTypeEnum.Type_Private && MNTeam.HasAsked(data.UniqueID));

    void OnClickGuildInfo() => TeamVisit.OnClickGuildInfo(data!.UniqueID);

    static void OnClickPending() => UIManagerLobby.Say("Team_Message_Wating_Accept", -120);
}

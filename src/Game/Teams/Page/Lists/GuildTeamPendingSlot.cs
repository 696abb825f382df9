/*
 * Shows one PendingList entry in a TeamRow, which Refresh fills again from the current data.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>A row for a team that the player has asked to join.</summary>
sealed class GuildTeamPendingSlot : DynamicContent<PendingList>
{
    public static readonly Template Template = new(nameof(GuildTeamPendingSlot), static () => new GuildTeamPendingSlot().Build());

    readonly TeamRow row;

    /// <summary>
    /// The lambda reads data at the click, not here, so the row opens the team it holds by then.
    /// </summary>
    GuildTeamPendingSlot() => row = new(() => TeamVisit.OnClickGuildInfo(data!.guild_id));

    Rect Build() => new(TeamRow.Breadth, TeamRow.Tallness) { Components = { this }, Children = { row } };

    public override void Refresh() => row.Show(data!.name, data.logo, data.user_count, isAsked: false);
}

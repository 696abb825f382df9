using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>A team that the player waits for.</summary>
sealed class GuildTeamPendingSlot : DynamicContent<PendingList>
{
    public static readonly Template Template = new(nameof(GuildTeamPendingSlot), static () =>
    {
        var slot = new GuildTeamPendingSlot();
        return new Rect(TeamRow.Breadth, TeamRow.Tallness) { Components = { slot }, Children = { slot.row } };
    });

    readonly TeamRow row;

    GuildTeamPendingSlot() => row = new(() => TeamVisit.OnClickGuildInfo(data!.guild_id));

    public override void Refresh(bool isBool) => row.Show(data!.name, data.logo, data.user_count, isAsked: false);
}

using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The list of teams that the player has asked to join.</summary>
public sealed class GuildPendingDynamicContentPanel(ScrollView view) : TeamListPanel<PendingList>(view)
{
    public void Init(List<PendingList> teams) => SetContent([.. teams], GuildTeamPendingSlot.Template);
}

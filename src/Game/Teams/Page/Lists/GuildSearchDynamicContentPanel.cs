using Community.Guild.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The list of teams that were suggested, or found by their name.</summary>
public sealed class GuildSearchDynamicContentPanel(ScrollView view) : TeamListPanel<DataGuild>(view)
{
    public void Init(List<DataGuild> teams) => SetContent([.. teams], GuildTeamViewSlot.Template);
}

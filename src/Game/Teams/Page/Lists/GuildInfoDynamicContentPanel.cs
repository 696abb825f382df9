/*
 * Lists members and owns the one bubble that all rows share, so opening it for a member replaces
 * the one shown before. A row calls CreateBubble, which adds the team's id.
 */
using Velmorra.Engine.UI;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The list of a team's members.</summary>
public sealed class GuildInfoDynamicContentPanel : TeamListPanel<GuildInfoMemberListData>
{
    readonly TeamMemberSpeechBubble bubble = new();

    public GuildInfoDynamicContentPanel(ScrollView view) : base(view) => view.Children.Add(bubble);

    /// <summary>The team whose members are listed.</summary>
    public GuildInfoInfoData Team { get; private set; } = new();

    public void Init(GuildInfoInfoData team, List<GuildInfoMemberListData> members)
    {
        // Set before the content, because rows read Team when they refresh.
        Team = team;
        SetContent([.. members], GuildInfoSlot.Template);
    }

    internal void CreateBubble(GuildInfoSlot row, GuildInfoMemberListData member) => bubble.Init(Team.guild_id, member, row.RT);
}

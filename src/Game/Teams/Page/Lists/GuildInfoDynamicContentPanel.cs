using Velmorra.Engine.UI;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The members of a team.</summary>
public sealed class GuildInfoDynamicContentPanel : TeamListPanel<GuildInfoMemberListData>
{
    readonly TeamMemberSpeechBubble bubble = new();

    public GuildInfoDynamicContentPanel(ScrollView view) : base(view) => view.Children.Add(bubble);

    /// <summary>Whose members they are.</summary>
    public GuildInfoInfoData Team { get; private set; } = new();

    public void Init(GuildInfoInfoData team, List<GuildInfoMemberListData> members)
    {
        Team = team;
        SetContent([.. members], GuildInfoSlot.Template);
    }

    internal void CreateBubble(GuildInfoSlot row, GuildInfoMemberListData member) => bubble.Init(Team.guild_id, member, row.RT);
}

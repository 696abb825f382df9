using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Teams, as the lobby, the shop and the events know them.</summary>
public sealed class TeamAtHome : ILobbyTeam
{
    RankGuildInfoBubble? rankBubble;

    public static void Fill()
    {
        HomeNeeds.Team = new TeamAtHome();
        HomeSteps.Team = MNTeam.Begin;
    }

    public int Hearts => GuildManager.Instance.heartList.Count;
    public LobbyPage BuildPage() => MNTeam.Build();
    public Rect BuildHearts() => GuildFreeHeartDynamicContentPanel.Build();

    /// <summary>There is one at a time, outside of what the list cuts off.</summary>
    public void ShowBubble(Rect row, int guild_id)
    {
        if (guild_id == 0 || row.GetUp<ScrollView>() is not { } list) return;
        if (rankBubble?.Parent != list)
        {
            rankBubble?.Destroy();
            list.Children.Add(rankBubble = new());
        }
        list.StopMotion();
        rankBubble.Init(guild_id, row);
    }
}

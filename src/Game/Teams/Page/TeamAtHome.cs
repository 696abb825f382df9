using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Lets the lobby, the shop, the events and the settings use the teams.</summary>
public sealed class TeamAtHome : ILobbyTeam, IPopupTeam
{
    RankGuildInfoBubble? rankBubble;

    public static void Fill()
    {
        var team = new TeamAtHome();
        HomeNeeds.Team = team;
        PopupNeeds.Team = team;
        HomeSteps.Team = MNTeam.Begin;
    }

    /// <summary>
    /// The player's team. Null if there is none, if it isn't loaded, or if the loaded team belongs to a player who was logged in before.
    /// </summary>
    static GuildInfoInfoData? Mine => GuildManager.Instance.myGuildinfo is { } team && team.guild_id == PlayerDataManager.guild_id ? team : null;

    public RankInfo? Own => Mine is { } team
        ? new() { guild_id = team.guild_id, guild_name = team.name, guild_logo = team.logo, score = team.guild_score, user_count = team.user_count } : null;

    public int Hearts => GuildManager.Instance.heartList.Count;
    public LobbyPage BuildPage() => MNTeam.Build();

    public void Prefetch()
    {
        Template[] rows = [GuildTeamViewSlot.Template, GuildInfoSlot.Template, TextSlot.Template, HeartSlot.Template];
        foreach (var row in rows) _ = row.Prototype;
    }

    public Rect BuildHearts() => GuildFreeHeartDynamicContentPanel.Build();

    /// <summary>Asks the player to confirm leaving the team. If the team isn't loaded, reports that there is no connection.</summary>
    public void AskToLeave()
    {
        if (Mine is { } team) MNTeam.Instance.SetGuildLeaveGuild(team, MNTeam.Instance.LeaveSettingUI);
        else UIManagerLobby.Say("Message_NoInternet_Default", 120);
    }

    public void OpenSearch() => PopupManager.Instance.Open(E_Popup.PopupTeamSearch);
    public void GiveGifts() => ChatManager.Instance.GiveGifts();
    public void DisconnectChat() => ChatManager.Instance.Disconnect();
    public void ReconnectChat() => ChatManager.Instance.ReConnect();
    public void SettingChat() => MNTeam.Show(static page => page.talk.SettingChat());
    public void OpenChat() => MNTeam.Show(static page => page.ShowWhereToAsk());

    /// <summary>
    /// Shows a bubble beside a row of the team ranking. The bubble isn't a child of the list, because the list would cut it off. The row of
    /// the player's own team may stand outside the list.
    /// </summary>
    public void ShowBubble(Rect row, int guild_id)
    {
        var list = row.GetUp<ScrollView>() ?? row.Parent?.GetDown<ScrollView>();
        if (guild_id == 0 || list?.Parent is not { } tab) return;
        if (rankBubble?.Parent != tab)
        {
            rankBubble?.Destroy();
            tab.Children.Add(rankBubble = new());
        }
        list.StopMotion();
        rankBubble.Init(guild_id, row);
    }
}

using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Teams;

public sealed partial class MNTeam
{
    /// <summary>The space at the edges for the lobby's bars and the page's tabs, and the width that is left.</summary>
    const float Top = 200, Bottom = 132, Side = 28, Breadth = 664;

    /// <summary>
    /// The page's four states: teams still locked, an invitation, no connection, and the teams. Only one of them is visible.
    /// </summary>
    Rect[] pnStartGuild = null!;
    Rect pnLocked = null!, pnGuildTutorial = null!, pnOffline = null!;
    readonly Rect pnTeams = new() { Anchors = Anchors.Fill };

    /// <summary>Two pages: the player's team, and the tabs for finding or founding one.</summary>
    readonly Rect[] pnInitGuild = [new() { Anchors = Anchors.Fill, Active = false }, new() { Anchors = Anchors.Fill, Active = false }];
    readonly Rect goLoading = new() { Active = false, Children = { LoadingOverlay.HoppingPieces() } };

    /// <summary>The button on the page's invitation, which opens the teams.</summary>
    internal Button goGuildJoinBtn { get; private set; } = null!;

    public static LobbyPage Build()
    {
        var page = new MNTeam();
        page.pnLocked = WaitingPage.Build("Page_Team", "Lobby_TeamLocked", GoHome, OptionDataManager.Default_Guild_Create_Level);
        page.pnOffline = WaitingPage.Build("Page_Team", "Team_Offline", GoHome);
        page.pnGuildTutorial = WaitingPage.Build("Page_Team", "Team_Invitation", page.GuildTutorial_2, button: "Team_Invitation_Join");
        page.goGuildJoinBtn = page.pnGuildTutorial.GetDown<Button>(inactiveToo: true)!;
        page.pnStartGuild = [page.pnLocked, page.pnGuildTutorial, page.pnOffline, page.pnTeams];
        page.FillSides(page.pnInitGuild[0]);
        page.FillFinding(page.pnInitGuild[1]);
        page.pnTeams.Children.Add([WaitingPage.Background(), .. page.pnInitGuild, page.goLoading]);
        page.ShowStart(page.pnTeams);
        return new("Team") { Components = { page }, View = { new Watch(page.OnOpen) { Anchors = Anchors.Fill, Children = { page.pnStartGuild } } } };
    }

    static void GoHome() => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home);

    void ShowStart(Rect shown)
    {
        foreach (var page in pnStartGuild) page.Active = page == shown;
    }
}

using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>The tab that finds teams by their names. Before a search, it lists the teams that the player has asked to join.</summary>
public sealed partial class MNTeam
{
    readonly ScrollView asked = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, 48), Behind = Look.Page };
    readonly Rect pnPending = new() { Anchors = Anchors.Fill };
    Rect btnViewList = null!;
    TeamFinder finder = null!;
    GuildPendingDynamicContentPanel dynamicPendingContentPanel = null!;
    bool isInitPendingList;

    void FillSearch(Rect page)
    {
        dynamicPendingContentPanel = new(asked);
        pnPending.Children.Add([
            new Label(Look.Headline with { Size = 26 })
            {
                Term = "Team_Pending", Anchors = Anchors.Top, Y = -24, Width = Breadth, Height = 40,
            },
            asked,
        ]);
        btnViewList = TeamFinder.Invite(OnClickGuildList);
        page.Children.Add(finder = new(new Rect { Children = { pnPending, btnViewList } }) { Margins = new(Side, Bottom, Side, Top + 10) });
    }

    /// <summary>
    /// Checks a letter that is typed into a team's name. Rejects a letter that names can't contain, and tells the player.
    /// </summary>
    public static char OnValidateInput(string text, char addedChar)
    {
        if (TeamTexts.Takes(addedChar)) return addedChar;
        UIManagerLobby.Say("Popup_Name_Error", -120);
        return '\0';
    }

    void InitSearch()
    {
        finder.OnClickRemove();
        SetPendingList();
    }

    /// <summary>Lists the same suggested teams as the first tab.</summary>
    public void OnClickGuildList() => finder.Show(guildDatas);

    /// <summary>
    /// Loads the teams that the player has asked to join, once for each visit to the lobby. After that, the page updates the list itself.
    /// </summary>
    void LoadAskedTeams()
    {
        if (!isInitPendingList) NetworkRequest.RequestGuildJoinReqest(static reply => Show(page => page.SetPendingGuildList(reply)), null);
        isInitPendingList = true;
    }

    public void SetPendingGuildList(ResponsePacketGuildPendingList reply)
    {
        if (reply.pending_list is not [_, ..] teams) return;
        pendingList = teams;
        SetPendingList();
    }

    void SetPendingList()
    {
        pnPending.Active = pendingList.Count > 0;
        btnViewList.Active = pendingList.Count == 0;
        if (pnPending.Active) dynamicPendingContentPanel.Init(pendingList);
    }
}

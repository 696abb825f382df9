using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>Finds teams by their name. Until something is searched, those are listed that the player has asked already.</summary>
public sealed partial class MNTeam
{
    const float SearchHead = 92;

    readonly TextField inputField_SearchGuildName = new(468, 76, Texts.Get("Team_Search_Hint")) { Anchors = Anchors.Top, X = -98, Y = -Top - 38, MaxLength = TeamTexts.NameBytes, Filter = OnValidateInput };
    readonly ScrollView found = new(0, 0) { Anchors = Anchors.Fill, Margins = new(Side, Bottom, Side, Top + SearchHead) };
    readonly ScrollView asked = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, 48) };
    readonly Rect pnPending = new() { Anchors = Anchors.Fill, Margins = new(Side, Bottom, Side, Top + SearchHead) };
    readonly Rect btnViewList = new() { Y = -60 };
    GuildSearchDynamicContentPanel dynamicSearchContentPanel = null!;
    GuildPendingDynamicContentPanel dynamicPendingContentPanel = null!;
    bool isInitPendingList;

    void FillSearch(Rect page)
    {
        dynamicSearchContentPanel = new(found);
        dynamicPendingContentPanel = new(asked);
        inputField_SearchGuildName.Entered = OnClickSearchGuild;
        inputField_SearchGuildName.Children.Add(new Button(null, 44, 44) { Icon = "Icon_Clear", Anchors = Anchors.Right, X = -36, Clicked = OnClickRemoveSearchGuild });
        pnPending.Children.Add([new Label(Look.Headline with { Size = 26 }) { Term = "Team_Pending", Anchors = Anchors.Top, Y = -24, Width = Breadth, Height = 40 }, asked]);
        btnViewList.Children.Add(
        [
            new Image("Page_Team", 420, 344) { Y = 120, KeepsAspect = true },
            new Label(Look.Body) { Term = "Team_Search_Desc", Y = -106, Width = 520, Height = 76 },
            new Button(Look.Green, 330, 96) { Label = { Term = "Team_Search_All" }, Y = -208, Clicked = OnClickGuildList },
        ]);
        page.Children.Add([inputField_SearchGuildName, new Button(Look.Green, 176, 84) { Name = "Search", Icon = "Icon_Search", Anchors = Anchors.Top, X = 244, Y = -Top - 38, Clicked = OnClickSearchGuild }, found, pnPending, btnViewList]);
    }

    /// <summary>Leaves out what no name has, and says so.</summary>
    public static char OnValidateInput(string text, char addedChar)
    {
        if (TeamTexts.Takes(addedChar)) return addedChar;
        Say("Popup_Name_Error", -120);
        return '\0';
    }

    void InitSearch()
    {
        guildSearchList.Clear();
        ShowFound(null);
    }

    public void OnClickSearchGuild() => SearchTeams(inputField_SearchGuildName.Text, ShowFound).Forget();

    /// <param name="name">As it was typed: any part of a team's name.</param>
    /// <param name="found">Called if there was an answer, also with no team at all.</param>
    public async Task SearchTeams(string name, Action<List<DataGuild>> found)
    {
        if (TeamTexts.IsShort(name)) Say("Team_Search_Error_2");
        else if (BadWords.AreIn(name)) Say("Popup_Name_Error", -120);
        else
        {
            ShowLoading();
            var (reply, code) = await VelmorraGuild.SearchGuild(new(PlayerDataManager.UserID, TeamTexts.Shorten(name, TeamTexts.NameBytes)));
            HideLoading();
            if (!this.IsAlive()) return;
            if (code == VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD || reply is { IsSuccess: true, data: null or [] }) Say("Team_Search_Error_1");
            if (reply is not { IsSuccess: true }) return;
            guildSearchList = [.. reply.data ?? []];
            found([.. guildSearchList.Select(static team => new DataGuild(team))]);
        }
    }

    /// <summary>The same teams as on the first tab.</summary>
    public void OnClickGuildList() => ShowFound(guildDatas);

    public void OnClickRemoveSearchGuild()
    {
        inputField_SearchGuildName.Text = "";
        InitSearch();
    }

    /// <summary>The tab was opened. The first time nobody knows yet which teams were asked.</summary>
    void ShowPending()
    {
        if (!isInitPendingList) NetworkRequest.RequestGuildJoinReqest(PlayerDataManager.UserID, static reply => Show(page => page.SetPendingGuildList(reply)), null);
        isInitPendingList = true;
        if (!found.Active) ShowFound(null);
    }

    public void SetPendingGuildList(ResponsePacketGuildPendingList reply)
    {
        if (reply.pending_list is not [_, ..] teams) return;
        pendingList = teams;
        if (!found.Active) ShowFound(null);
    }

    /// <param name="teams">None while nothing is searched.</param>
    void ShowFound(List<DataGuild>? teams)
    {
        found.Active = teams != null;
        pnPending.Active = teams == null && pendingList.Count > 0;
        btnViewList.Active = teams == null && pendingList.Count == 0;
        if (teams != null) dynamicSearchContentPanel.Init(teams);
        else if (pnPending.Active) dynamicPendingContentPanel.Init(pendingList);
    }
}

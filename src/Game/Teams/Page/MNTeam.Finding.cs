using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>The three tabs for a player without a team: suggested teams, a search, and a form to found one.</summary>
public sealed partial class MNTeam
{
    const int Suggested = 0, Search = 1;

    readonly Rect[] pnGuild = [new() { Anchors = Anchors.Fill }, new() { Anchors = Anchors.Fill }, new() { Anchors = Anchors.Fill }];
    PageTabs btnCheckGuild = null!;
    readonly ScrollView suggested = new(0, 0) { Anchors = Anchors.Fill, Margins = new(Side, Bottom, Side, Top), Behind = Look.Page };
    readonly Label txtNoTeams = new(Look.Body) { Term = "Team_None", Y = 100, Width = 520, Height = 100, Active = false };
    GuildSearchDynamicContentPanel dynamicContent = null!;

    void FillFinding(Rect page)
    {
        btnCheckGuild = new(OnCilckBtnGuild, "Team_Tab_Suggested", "Team_Tab_Search", "Team_Tab_Create");
        dynamicContent = new(suggested);
        pnGuild[Suggested].Children.Add([suggested, txtNoTeams]);
        FillSearch(pnGuild[Search]);
        FillForm(pnGuild[2]);
        page.Children.Add([.. pnGuild, btnCheckGuild]);
    }

    /// <summary>Shows a player without a team the tabs for finding or founding a team.</summary>
    void InitGuild()
    {
        if (SetOffline()) return;
        ShowWays();
        LoadAskedTeams();
        SetViewAsync().Forget();
    }

    /// <summary>
    /// Shows the tabs for finding or founding a team, with an empty search and a new form. Only the typed description of a new team stays.
    /// </summary>
    public void ShowWays()
    {
        goLoading.Active = false;
        pnInitGuild[0].Active = false;
        pnInitGuild[1].Active = true;
        ResetForm();
        InitSearch();
        OnCilckBtnGuild(Suggested);
    }

    public void OnCilckBtnGuild(int idx)
    {
        if (IsOffline)
        {
            ShowStart(pnOffline);
            return;
        }
        btnCheckGuild.Select(idx);
        for (int i = 0; i < pnGuild.Length; i++) pnGuild[i].Active = i == idx;
        if (idx == Search) SetPendingList();
    }

    async Task SetViewAsync()
    {
        dynamicContent.ClearItems();
        txtNoTeams.Active = false;
        goLoading.Active = true;
        var fail = FailIfLast();
        bool isThere = await CreateViewGuildList();
        if (!this.IsAlive() || PlayerDataManager.guild_id != 0) return;
        if (isThere)
        {
            goLoading.Active = false;
            ShowSuggested();
            TellRemoved();
        }
        else fail();
    }

    public void ShowSuggested()
    {
        dynamicContent.Init(guildDatas);
        txtNoTeams.Active = guildDatas.Count == 0;
    }

    /// <summary>
    /// Loads the suggested teams. False if that fails. If one of them has accepted the player's request to join, it is loaded as the
    /// player's team.
    /// </summary>
    static async Task<bool> CreateViewGuildList()
    {
        var (reply, _) = await VelmorraGuild.GuildList(new(PlayerDataManager.UserID));
        if (reply is not { IsSuccess: true }) return false;
        GuildManager.Instance.guildList = GuildNetworkRequest.ConvertData(reply.data);
        Show(static page => page.CrossOffAnswered());
        if (PlayerDataManager.guild_id == 0
            && GuildManager.Instance.guildList.Find(static team => team.JoinStatus == GuildJoinStatus.ACCEPT) is { } joined)
            Enter(joined.UniqueID, "join");
        return true;
    }

    /// <summary>
    /// Removes answered requests from the teams that the player has asked to join. After a refusal the player may ask again.
    /// </summary>
    void CrossOffAnswered()
    {
        if (pendingList.RemoveAll(asked => guildDatas.Exists(team => team.UniqueID == asked.guild_id && team.JoinStatus != GuildJoinStatus.REQUEST)) > 0)
            SetPendingList();
    }

    /// <summary>Loads the suggested teams for another screen.</summary>
    public void ReqViewGuildList(Action? onSuccess) => ViewTeams(onSuccess).Forget();

    async Task ViewTeams(Action? onSuccess)
    {
        if (await CreateViewGuildList()) onSuccess?.Invoke();
        else UIManagerLobby.Say("Message_NoInternet_Default");
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The lobby's page of rankings: all players, and all teams. Each is asked for now and then, and kept.</summary>
public sealed class MNRanking : SceneSingleton<MNRanking>, IStart
{
    const int Players = 1, Teams = 2;
    const float Top = 200;

    readonly RankingSlot myRank = new() { isShowSlot = true };
    readonly GuildRankSlot myGuildRank = new() { isShowSlot = true };
    readonly RankingTab players, teams;
    readonly Rect[] pnRankingTab;
    readonly PageTabs tabs;
    readonly Rect pnLoading = new(1, 1) { Children = { LoadingOverlay.HoppingPieces() } };
    readonly Rect pnOffline = WaitingPage.Build("Page_Rankings", "Rankings_Offline", static () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home));

    public MNRanking()
    {
        players = new(static view => new RankingDynamicContentPanel(view), myRank.Build());
        teams = new(static view => new GuildRankingDynamicContentPanel(view), myGuildRank.Build());
        pnRankingTab = [players.Build(Top, LobbyTabs.BarHeight), teams.Build(Top, LobbyTabs.BarHeight)];
        // Below the tabs.
        pnOffline.Margins = new(0, -24, 0, 24);
        tabs = new(idx => OnCilckChatBtnGuild(idx + 1), "Rankings_Players", "Rankings_Teams");
    }

    bool isAskingPlayers, isAskingTeams;

    public int currentIdx { get; private set; } = Players;

    static bool IsOffline => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline;
    static List<RankInfo>? PlayerRows => PlayerDataManager.globalRank?.globalRankingInfo?.ranking_list;
    static List<RankInfo>? TeamRows => PlayerDataManager.guildRank?.globalRankingInfo?.ranking_list;

    public static LobbyPage Build()
    {
        var page = new MNRanking();
        RankRow.Prefetch();
        _ = RankingSlot.Template.Prototype;
        _ = GuildRankSlot.Template.Prototype;
        return new("Rankings")
        {
            Components = { page },
            Shown = page.Fetch,
            View = { WaitingPage.Background(), page.pnRankingTab, page.pnOffline, page.pnLoading, page.tabs },
        };
    }

    public void Start()
    {
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.NameChanged, RefeshData);
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.SeasonPassChanged, RefeshData);
        IRVManager.Instance.AddOnNetworkStateChangeFunction(SetOffline);
        OnCilckChatBtnGuild(Players);
        Run(GetRankServerData());
    }

    protected override void OnDestroy()
    {
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.NameChanged, RefeshData);
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.SeasonPassChanged, RefeshData);
        if (IRVManager.IsLive) IRVManager.Instance.RemoveOnNetworkStateChangeFunction(SetOffline);
        base.OnDestroy();
    }

    /// <summary>The first lobby of a run asks for the players' ranking, later ones show what is there.</summary>
    IEnumerator<Wait> GetRankServerData()
    {
        yield return Wait.Until(static () => PlayerDataManager.isLoginSuccess);
        if (PlayerDataManager.isFirstLobby) InitData();
        else FetchPlayers();
        PlayerDataManager.isFirstLobby = true;
        InitGuildData();
    }

    void SetOffline(NetReachabilityStatus status)
    {
        ShowCovers();
        Fetch();
    }

    /// <summary>While there is no list to be seen, the page says why.</summary>
    void ShowCovers()
    {
        var (rows, isLoading) = currentIdx == Players ? (PlayerRows, isAskingPlayers) : (TeamRows, isAskingTeams);
        bool hasRows = rows != null;
        pnLoading.Active = isLoading && !hasRows && !IsOffline;
        pnOffline.Active = IsOffline || !hasRows && !isLoading;
    }

    /// <param name="idx">1 for players, 2 for teams.</param>
    public void OnCilckChatBtnGuild(int idx)
    {
        currentIdx = idx;
        tabs.Select(idx - 1);
        for (int i = 0; i < pnRankingTab.Length; i++) pnRankingTab[i].Active = i == idx - 1;
        ShowCovers();
        Fetch();
    }

    /// <summary>What is in view, if it is due again.</summary>
    void Fetch()
    {
        if (!PlayerDataManager.isFirstLobby) return;
        if (currentIdx == Players && !isAskingPlayers && (MNTimer.isRankRefresh || PlayerRows == null)) FetchPlayers();
        if (currentIdx == Teams && !isAskingTeams && (MNTimer.isRankGuildRefresh || TeamRows == null)) FetchTeams();
    }

    void FetchPlayers()
    {
        isAskingPlayers = true;
        ShowCovers();
        MNTimer.ResetRankTimer();
        NetworkRequest.RequestGetGlobalRank(() =>
        {
            isAskingPlayers = false;
            if (!IsDestroyed) InitData();
        });
    }

    void FetchTeams()
    {
        isAskingTeams = true;
        ShowCovers();
        MNTimer.ResetGuildRankTimer();
        NetworkRequest.RequestGetTeamRank(() =>
        {
            isAskingTeams = false;
            if (!IsDestroyed) InitGuildData();
        });
    }

    public void InitData()
    {
        ShowCovers();
        if (IsOffline || PlayerRows is not { } rows)
        {
            if (PlayerRows == null) PlayerDataManager.myRankIdx = 0;
            players.HideOwn();
            return;
        }
        PlayerDataManager.myRankIdx = 1 + rows.FindIndex(static row => row.uid == PlayerDataManager.UserID);
        myRank.Init(PlayerDataManager.myRankIdx);
        players.Show(rows.Count, PlayerDataManager.myRankIdx);
    }

    public void InitGuildData()
    {
        ShowCovers();
        if (IsOffline || TeamRows is not { } rows)
        {
            if (TeamRows == null) PlayerDataManager.myGuildRank = 0;
            teams.HideOwn();
            return;
        }
        PlayerDataManager.myGuildRank = PlayerDataManager.guild_id == 0 ? 0 : 1 + rows.FindIndex(static row => row.guild_id == PlayerDataManager.guild_id);
        myGuildRank.Init(PlayerDataManager.myGuildRank);
        teams.Show(rows.Count, PlayerDataManager.myGuildRank);
    }

    /// <summary>The player has joined or left a team: what is in view is shown anew, and the other tab asks again.</summary>
    public void ResetRGuildank()
    {
        if (currentIdx == Players)
        {
            InitData();
            MNTimer.ExpireGuildRank();
        }
        else
        {
            InitGuildData();
            MNTimer.ExpireRank();
        }
    }

    /// <summary>The player has another name, or the pass.</summary>
    public void RefeshData()
    {
        myRank.Init(PlayerDataManager.myRankIdx);
        players.Refresh();
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The lobby's page of rankings: all players, and all teams.</summary>
public sealed class MNRanking : SceneSingleton<MNRanking>, IStart
{
    const int Players = 1;
    const float Top = 200;

    readonly PlayerRanking players = new(new() { isShowSlot = true });
    readonly TeamRanking teams = new(new() { isShowSlot = true });
    readonly Rect[] pnRankingTab;
    readonly PageTabs tabs;
    readonly Rect pnLoading = new(1, 1) { Children = { LoadingOverlay.HoppingPieces() } };
    readonly Rect pnOffline = WaitingPage.Build("Page_Rankings", "Rankings_Offline",
        static () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home));

    public MNRanking()
    {
        players.Changed = teams.Changed = ShowCovers;
        pnRankingTab = [players.Build(Top, LobbyTabs.BarHeight), teams.Build(Top, LobbyTabs.BarHeight)];
        // Below the tabs.
        pnOffline.Margins = new(0, -24, 0, 24);
        tabs = new(idx => OnCilckChatBtnGuild(idx + 1), "Rankings_Players", "Rankings_Teams");
    }

    public int currentIdx { get; private set; } = Players;

    RankingTab Current => currentIdx == Players ? players : teams;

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

    /// <summary>
    /// Asks the server for the players' ranking when the lobby opens for the first time after the program's start. Later openings show the
    /// ranking that the game has already.
    /// </summary>
    IEnumerator<Wait> GetRankServerData()
    {
        yield return Wait.Until(static () => PlayerDataManager.isLoginSuccess);
        if (PlayerDataManager.isFirstLobby) InitData();
        else players.Fetch();
        PlayerDataManager.isFirstLobby = true;
        InitGuildData();
    }

    void SetOffline(NetReachabilityStatus status)
    {
        ShowCovers();
        Fetch();
    }

    /// <summary>Covers the page while it has no list to show, and tells why: it is loading, or there is no connection.</summary>
    void ShowCovers()
    {
        bool hasRows = Current.Rows != null;
        pnLoading.Active = Current.IsAsking && !hasRows && !RankingTab.IsOffline;
        pnOffline.Active = RankingTab.IsOffline || !hasRows && !Current.IsAsking;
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

    /// <summary>Asks the server again for the ranking in view, if the game's copy is too old.</summary>
    void Fetch()
    {
        if (PlayerDataManager.isFirstLobby) Current.FetchIfDue();
    }

    public void InitData() => players.Show();

    public void InitGuildData() => teams.Show();

    /// <summary>
    /// Removes the old team's name from the rows, after the player has joined or left a team. When the ranking of teams is next in view,
    /// the game asks the server for the new team's rank.
    /// </summary>
    public void ResetRGuildank()
    {
        players.Show();
        teams.Show();
        MNTimer.ExpireGuildRank();
        if (currentIdx != Players) MNTimer.ExpireRank();
    }

    /// <summary>Updates the player's row when the name has changed, or the pass was bought or is over.</summary>
    public void RefeshData() => players.ShowAnew();
}

using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>Opens what the lobby's league button leads to: the way into the league, or its ranking.</summary>
static class LeagueVisit
{
    const float ToastHeight = 120;

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    /// <summary>
    /// Updates the player's place in the league from the server, each time the lobby opens. Players outside the league don't ask, since the
    /// request would enter them.
    /// </summary>
    public static void AskForEntry()
    {
        if (!PlayerDataManager.isLeagueEnteredOnLogin && !PlayerDataManager.IsLeagueEnter()) return;
        NetworkRequest.RequestGetLeagueInfo(reply =>
        {
            PlayerDataManager.isLeagueEnteredOnLogin = false;
            if (!LeagueEntry.Take(reply, isEntering: false) || !UIManagerLobby.IsLive) return;
            Lobby.RefreshLeague();
            // If the reply is about the next league, the last league is over, and may have a prize for the player.
            Lobby.CheckAnyLeagueReward();
        }, static () => CanVisit());
    }

    public static void OnClick()
    {
        if (!CanVisit() || PopupManager.Instance.IsOpendedPopup()) return;
        if (PlayerDataManager.IsLeagueEnter()) ShowRanking(PlayerDataManager.leagueEventData!);
        else PopupManager.Instance.Open(E_Popup.PopupLeagueEnter);
    }

    static void ShowRanking(LeagueEventData league)
    {
        var loading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        NetworkRequest.RequestGetLeagueRank(reply =>
        {
            loading.OnPopupClose();
            var ranking = reply.league_ranking_info ??= new();
            if (ranking is not { my_ranking: > 0, ranking_list: [_, ..] }) ranking.ranking_list = [OwnRow()];
            if (ranking.ranking_list!.Find(static row => row.uid == PlayerDataManager.UserID) is { } own) own.nickname = PlayerDataManager.NickName;
            league.rank = ranking.my_ranking;
            ((PopupLeagueRank)PopupManager.Instance.Open(E_Popup.PopupLeagueRank, Lobby.RefreshLeague)).Init(reply);
        }, () =>
        {
            loading.OnPopupClose();
            UIManagerLobby.Say("Message_NoInternet_Default", ToastHeight);
        });
    }

    /// <summary>The player's own row, for a ranking that has no rows yet.</summary>
    static RankInfo OwnRow() => new(PlayerDataManager.UserID, PlayerDataManager.IsSeasonPass, null, PlayerDataManager.NickName, 1, 0, 0, "", 0, 0, 0);

    /// <summary>Whether the league can be visited now. If not, a message tells the player why.</summary>
    static bool CanVisit()
    {
        if (NetworkRequest.CanAsk) return true;
        UIManagerLobby.Say(
            PlayerDataManager.leagueEventData is not { } league ? "Message_NoInternet_Access"
            : league.IsOver() ? "Message_NoInternet_Reward" : "Message_NoInternet_Progress", ToastHeight);
        return false;
    }
}

/*
 * Decides what a tap on the talent show button opens. OnClick refreshes the data, reads the state
 * and either says that there is no connection or picks one of three ways. A new show opens its
 * explanation, a running one goes through ShowRanking, and a finished one through ShowResult. The
 * last two cover the wait for the server with a loading popup, which they close before they show
 * anything else.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using static Velmorra.Data.TalentShowEventData;

namespace Velmorra.Events;

/// <summary>Opens what the lobby's talent show button leads to: the explanation of a new show, the ranking, or the prize.</summary>
static class TalentShowVisit
{
    const float ToastHeight = 120;

    public static void OnClick()
    {
        if (PopupManager.Instance.IsOpendedPopup()) return;
        // Has to come before the state is read, so that the choice below rests on refreshed data.
        PlayerDataManager.RefreshTalentRewardAble();
        var state = PlayerDataManager.GetTalentShowState();
        if (!NetworkRequest.CanAsk) UIManagerLobby.Say(state switch
        {
            State.Continue => "Message_NoInternet_Progress",
            State.RewardAble => "Message_NoInternet_Reward",
            _ => "Message_NoInternet_Access",
        }, ToastHeight);
        else if (state == State.StartAble) PopupManager.Instance.Open(E_Popup.PopupTalentShowStart);
        else if (state == State.Continue) ShowRanking(PlayerDataManager.talentEventData!);
        else if (PlayerDataManager.RewardAbleTalentEventData is { } ended)
        {
            // While the result can't be requested yet, the player is only told to wait, and a
            // later tap checks again.
            if (ended.IsRequestAble()) UIManagerLobby.Instance.Run(ShowResult(ended));
            else UIManagerLobby.Say("Popup_TalentShow_ServerWait", ToastHeight);
        }
    }

    /// <summary>
    /// Asks the server for the current ranking, and falls back to the explanation if the request
    /// fails.
    /// </summary>
    static void ShowRanking(TalentShowEventData show)
    {
        var loading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        NetworkRequest.RequestGetTalentShowRank(reply =>
        {
            loading.OnPopupClose();
            // A rank of 0, a missing ranking or an empty list all lead to the explanation. Only a
            // rank other than 0 with at least one row opens the ranking and updates the show's end
            // and rank.
            if (reply.talentRankingInfo is not { my_ranking: not 0 and var rank, ranking_list: [_, ..] rows } ranking)
                PopupManager.Instance.Open(E_Popup.PopupTalentShowStart);
            else
            {
                (show.end_timestamp, show.rank) = (ranking.expire_timestamp, rank);
                ((PopupTalentShowRank)PopupManager.Instance.Open(E_Popup.PopupTalentShowRank)).Init(rows, false);
            }
        }, () =>
        {
            loading.OnPopupClose();
            PopupManager.Instance.Open(E_Popup.PopupTalentShowStart);
        });
    }

    /// <summary>
    /// Runs as a coroutine of the lobby, since the final ranking may have to be fetched first.
    /// </summary>
    static IEnumerator<Wait> ShowResult(TalentRewardAbleData ended)
    {
        var loading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        // A list that has been fetched before is used again without a request.
        if (ended.rankList == null) ended.RequestRewardUserList();
        yield return Wait.Until(() => !ended.isRequesting);
        loading.OnPopupClose();
        // A list that is still null after the wait means that the request brought no ranking.
        if (ended.rankList == null) UIManagerLobby.Say("Message_NoInternet_Default", ToastHeight);
        else ((PopupTalentShowRank)PopupManager.Instance.Open(E_Popup.PopupTalentShowRank, PlayerDataManager.RefreshTalentRewardAble))
            .Init(ended.rankList, true);
    }
}

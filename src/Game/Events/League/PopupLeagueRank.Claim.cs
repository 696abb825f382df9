using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Closing the ranking of a finished league claims its prize, whatever button or key the player uses.</summary>
public sealed partial class PopupLeagueRank
{
    const float ToastHeight = -120;

    public override void OnPopupClose()
    {
        if (!IsOnTop) return;
        if (IsFinished && PlayerDataManager.RewardAbleLeagueEventData is { } ended) Claim(ended);
        else base.OnPopupClose();
    }

    /// <summary>
    /// Claims the prize of the player's rank. Ranks without a prize are claimed too, since only the server knows which ranks have one.
    /// After a failure the lobby offers the claim again on the next visit.
    /// </summary>
    void Claim(LeagueRewardAbleData ended)
    {
        PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        new PrizeClaim(ended, myRankIdx).Send(prize =>
        {
            PlayerDataManager.RewardAbleLeagueEventData = null;
            // The player may have entered the next league already. That entry is kept.
            if (PlayerDataManager.leagueEventData?.league_id == ended.league_id) PlayerDataManager.leagueEventData = null;
            PopupManager.Instance.CloseAll();
            if (!UIManagerLobby.IsLive) return;
            PrizeClaim.FlyHome(prize);
            UIManagerLobby.Instance.RefreshLeague();
            UIManagerLobby.Instance.CheckAnyLeagueReward();
        }, static () =>
        {
            PopupManager.Instance.CloseAll();
            SimpleAlert.ShowOverPopups("Message_NoInternet_Reward", ToastHeight);
        });
    }
}

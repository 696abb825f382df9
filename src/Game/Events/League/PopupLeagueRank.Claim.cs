using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The way out of a finished league is its prize, whatever button or key the player takes.</summary>
public sealed partial class PopupLeagueRank
{
    const float ToastHeight = -120;

    public override void OnPopupClose()
    {
        if (!IsOnTop) return;
        if (IsFinished && PlayerDataManager.RewardAbleLeagueEventData is { } ended) Claim(ended);
        else base.OnPopupClose();
    }

    /// <summary>Of every rank: the server says whether there is a prize. A claim that fails is offered again by the next lobby.</summary>
    void Claim(LeagueRewardAbleData ended)
    {
        PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        new PrizeClaim(ended, myRankIdx).Send(prize =>
        {
            PlayerDataManager.RewardAbleLeagueEventData = null;
            // The next league may have been entered by now.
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

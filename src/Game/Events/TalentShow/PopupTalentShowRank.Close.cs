using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// What happens when the ranking closes. After the end of the show, the prize of the player's rank is claimed. Before the end, a player
/// without a name is asked for one.
/// </summary>
public sealed partial class PopupTalentShowRank
{
    protected override void OnPopupClosed()
    {
        if (isEndContents) Claim();
        else Leave();
    }

    void Leave()
    {
        if (PlayerDataManager.talentEventData is { } show) show.rank = myRankIdx;
        if (PlayerDataManager.IsUserNeverChangedNickname()) PopupManager.Instance.Open(E_Popup.PopupEnterName);
        TalentShowButton.TalentShowInit();
    }

    /// <summary>
    /// Claims the prize of the player's rank. Ranks without a prize are claimed too, since only the server knows which ranks have one.
    /// After a failure the player can try again.
    /// </summary>
    void Claim()
    {
        if (PlayerDataManager.RewardAbleTalentEventData is not { } ended) return;
        PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        new PrizeClaim(ended, myRankIdx).Send(prize =>
        {
            PlayerDataManager.RewardAbleTalentEventData = null;
            PlayerDataManager.RefreshTalentRewardAble();
            Finish();
            PrizeClaim.FlyHome(prize);
        }, static () =>
        {
            Finish();
            SimpleAlert.ShowOverPopups("Message_NoInternet_Reward", 0);
        });
    }

    static void Finish()
    {
        PopupManager.Instance.CloseAll();
        TalentShowButton.TalentShowInit();
    }
}

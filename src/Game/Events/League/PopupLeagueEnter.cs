using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// Invites the player to enter the league, in front of a closed curtain. When the popup closes, the curtain opens: on the ballroom if the
/// player has entered, otherwise on the lobby.
/// </summary>
public sealed partial class PopupLeagueEnter : Popup
{
    const float ToastHeight = -120;

    public override void OnPopupOpen()
    {
        curtain.Play("Close");
        anim.Play("Arrive");
        AppEventManager.OnPopupOpenCheck();
    }

    public override Tween CloseAnimation()
    {
        anim.Play("LeagueEnter");
        curtain.Play("Open");
        return Tweens.Value(0, 1, OpenSeconds, static _ => { });
    }

    void OnClickEnter()
    {
        if (!IsOnTop) return;
        if (!NetworkRequest.IsOnline)
        {
            Refuse();
            return;
        }
        var loading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        NetworkManager.Request<ResponsePacket_GetLeagueInfo>("league/getLeagueInfo", new ReqBase(), reply =>
        {
            loading.OnPopupClose();
            Enter(reply);
        }, () =>
        {
            loading.OnPopupClose();
            Refuse();
        }, isAwaited: true);
    }

    void Enter(ResponsePacket_GetLeagueInfo reply)
    {
        if (!LeagueEntry.Take(reply, isEntering: true))
        {
            Refuse();
            return;
        }
        AppEventManager.SendLeagueMatch(reply.user_league!.group_id);
        UIManagerLobby.Instance.RefreshLeague();
        // A player without a name is asked for one first. After that all popups close, this one included.
        if (PlayerDataManager.IsUserNeverChangedNickname())
            PopupManager.Instance.Open(E_Popup.PopupEnterName, OnPopupClose, isCanOverlay: true, isOverlay: true);
        else OnPopupClose();
    }

    static void Refuse() => SimpleAlert.ShowOverPopups("Message_NoInternet_Default", ToastHeight);
}

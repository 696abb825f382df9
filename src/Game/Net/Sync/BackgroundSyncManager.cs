using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>Brings the design tables up to date beside the game, and logs in again: for another account, or once the network is back.</summary>
public sealed class BackgroundSyncManager : Framework.SceneSingleton<BackgroundSyncManager>, IStart
{
    const float BetweenSyncs = 30;

    bool isComingBack;
    float nextSync;

    public void Start()
    {
        DoProcess();
        nextSync = Time.Now + BetweenSyncs;
        TickTimeManager.AddEvent(FollowLeague);
    }

    protected override void OnDestroy()
    {
        TickTimeManager.RemoveEvent(FollowLeague);
        base.OnDestroy();
    }

    public static void DoProcess() => SyncTables(null).Forget();

    /// <summary>Each league has a row of its own. Without the next one, nobody who has finished everything could play on in a game left open.</summary>
    void FollowLeague()
    {
        if (Time.Now < nextSync || PlayerNeeds.Calendar.VersionLeagueSeconds > 0) return;
        nextSync = Time.Now + BetweenSyncs;
        SyncTables(static () => PlayerDataManager.PlayEvent(PlayerDataManager.EventType.LevelChanged)).Forget();
    }

    static async Task SyncTables(Action? completed)
    {
        await Async.Until(static () => PlayerDataManager.buildInfo != null);
        await Async.Until(static () => IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.PendingVerification);
        SpecDataManager.Instance.LoadSpecData(isLoadLocalData: false, completed);
    }

    /// <summary>Hears of each change of the network after a start without a login.</summary>
    public void TryReLogin(NetReachabilityStatus status)
    {
        if (status == NetReachabilityStatus.NetVerified && !isComingBack) ReLogin(facebookLogin: false, appleLogin: false);
    }

    public void ReLogin(bool facebookLogin, bool appleLogin) => LogIn(facebookLogin, appleLogin).Forget();

    async Task LogIn(bool facebookLogin, bool appleLogin)
    {
        bool isSilent = !facebookLogin && !appleLogin;
        if (isSilent) isComingBack = true;
        try
        {
            if (!await BuildCheck.Run() || PlayerDataManager.buildInfo == null)
            {
                if (!isSilent) Loading.Instance.HideLoading();
                return;
            }
            if (!isSilent) Loading.Instance.ShowLoading("");
            string platform = appleLogin ? "apple" : NetNeeds.Accounts.IsLoggedIn ? "facebook" : "guest";
            var reply = await Ask(platform, appleLogin);
            if (!isSilent) Loading.Instance.HideLoading();
            if (reply == null) Fail(facebookLogin);
            else await Take(reply, platform, facebookLogin, appleLogin);
        }
        finally
        {
            if (isSilent) isComingBack = false;
        }
    }

    static Task<ResponsePacket_Login?> Ask(string platform, bool appleLogin)
    {
        var accounts = NetNeeds.Accounts;
        string id = appleLogin ? PlayerDataManager.GetAppleUserId() : accounts.IsLoggedIn ? accounts.UserId : "";
        string name = accounts.IsLoggedIn ? PlayerDataManager.FacebookUserName : PlayerDataManager.NickName;
        var answer = new TaskCompletionSource<ResponsePacket_Login?>();
        NetworkRequest.RequestLogin(platform, id, name, answer.SetResult, () => answer.SetResult(null));
        return answer.Task;
    }

    async Task Take(ResponsePacket_Login reply, string platform, bool facebookLogin, bool appleLogin)
    {
        // Nobody's level is taken away: another record waits until it is over.
        if (PlayerDataManager.WouldBeReplaced(reply.user_info, reply.is_time_abuse))
            await Async.Until(static () => !InGameManager.IsLive && !SceneControlManager.Instance.IsChanging);
        IRVManager.Instance.RemoveOnNetworkStateChangeFunction(TryReLogin);
        NetworkManager.SetNetworkInfo(reply.token, platform);
        ABTest.RequestGetABTestInfo(null);
        bool replaced = LoginStep.Merge(reply);
        LoginStep.TakeOver(reply);
        if (replaced || appleLogin) NetNeeds.Rewards.Drop();
        if (facebookLogin) Tell(E_Popup.PopupFacebookLogIn, reloads: replaced);
        else if (appleLogin) Tell(E_Popup.PopupAppleLogIn, reloads: true);
        else if (replaced) OpenLobby();
    }

    static void Fail(bool facebookLogin)
    {
        if (facebookLogin) PopupManager.Instance.Open(E_Popup.PopupFacebookLogInFailed);
        ABTest.LoadPreviousInfo();
    }

    static void Tell(E_Popup popup, bool reloads)
    {
        if (reloads) PopupManager.Instance.DeleteAllPopup();
        PopupManager.Instance.Open(popup, reloads ? OpenLobby : null);
    }

    static void OpenLobby() => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0);
}

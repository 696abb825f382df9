using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>Brings the design tables up to date beside the game, and logs in again: for another account, or once the network is back.</summary>
public sealed class BackgroundSyncManager : Framework.SceneSingleton<BackgroundSyncManager>, IStart
{
    const float BetweenSyncs = 30, LongestAnswer = 5;

    bool isComingBack, lacksLeague;
    float nextSync, nextLogin, waitsSince;
    Task syncing = Task.CompletedTask;

    public void Start()
    {
        DoProcess();
        nextSync = Time.Now + BetweenSyncs;
        TickTimeManager.AddEvent(FollowLeague);
        TickTimeManager.AddEvent(SendWhatWaits);
    }

    protected override void OnDestroy()
    {
        TickTimeManager.RemoveEvent(FollowLeague);
        TickTimeManager.RemoveEvent(SendWhatWaits);
        base.OnDestroy();
    }

    /// <summary>Without a line that waits for one. Then nobody else has to.</summary>
    public static void DoProcess()
    {
        if (!Instance.syncing.IsCompleted) return;
        Instance.syncing = SyncTables();
        Instance.syncing.Forget();
    }

    /// <summary>Each league has a row of its own. Without the next one, nobody who has finished everything could play on in a game left open.</summary>
    void FollowLeague()
    {
        bool hasCome = lacksLeague;
        lacksLeague = PlayerNeeds.Calendar.VersionLeagueSeconds <= 0;
        if (hasCome && !lacksLeague) PlayerDataManager.PlayEvent(PlayerDataManager.EventType.LevelChanged);
        if (!lacksLeague || Time.Now < nextSync) return;
        nextSync = Time.Now + BetweenSyncs;
        DoProcess();
    }

    /// <summary>
    /// Sends what the server lacks once the line is back, so that others see it. Logs in again first if another device has saved since the
    /// last login: that may have been too soon after it for <see cref="LogInAgain"/>.
    /// </summary>
    void SendWhatWaits()
    {
        bool waits = PlayerDataManager.IsUploadUnanswered || PlayerDataManager.IsBehind || PacketContainer.HasWaiting;
        if (!NetworkRequest.CanAsk || !waits) waitsSince = Time.Now;
        if (Time.Now - waitsSince < LongestAnswer) return;
        waitsSince = Time.Now + BetweenSyncs;
        if (PlayerDataManager.IsBehind) LogInAgain();
        PlayerDataManager.SaveWithFrame();
        PacketContainer.RequestUnSendedPacket();
    }

    static async Task SyncTables()
    {
        await Async.Until(static () => PlayerDataManager.buildInfo != null);
        await Async.Until(static () => IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.PendingVerification);
        var end = new TaskCompletionSource();
        SpecDataManager.Instance.LoadSpecData(isLoadLocalData: false, end.SetResult);
        await end.Task;
    }

    /// <summary>After a start without a login. A server that could be reached all the time may have been too slow only then.</summary>
    public void LogInLater()
    {
        IRVManager.Instance.AddOnNetworkStateChangeFunction(TryReLogin);
        Run(TryAgain());
    }

    /// <summary>Soon at first: who has their game only on the server is shown another one until then.</summary>
    IEnumerator<Wait> TryAgain()
    {
        for (float pause = LongestAnswer; NetworkManager.token == null; pause = BetweenSyncs)
        {
            yield return Wait.Seconds(pause);
            if (NetworkManager.token == null) TryReLogin(IRVManager.Instance.CurrentNetStatus);
        }
    }

    void TryReLogin(NetReachabilityStatus status)
    {
        if (status == NetReachabilityStatus.NetVerified && !isComingBack) ReLogin();
    }

    /// <summary>The server takes nothing more from the last login. Should it refuse the new one's requests too, that isn't asked all the time.</summary>
    public static void LogInAgain()
    {
        if (!IsLive || Instance is not { isComingBack: false } sync || Time.Now < sync.nextLogin) return;
        sync.nextLogin = Time.Now + BetweenSyncs;
        VelmoAuth.DoubtSignature();
        sync.ReLogin();
    }

    /// <summary>By itself, unless the player has chosen an account and waits for it.</summary>
    public void ReLogin(bool facebookLogin = false, bool appleLogin = false) =>
        LogIn(appleLogin ? LoginAccount.Apple : facebookLogin ? LoginAccount.Facebook : null).Forget();

    /// <param name="chosen">The kind of account for which the player waits; null if the game logs in by itself.</param>
    async Task LogIn(string? chosen)
    {
        if (chosen != null) Loading.Instance.ShowLoading("");
        else isComingBack = true;
        try
        {
            bool mayPlay = await BuildCheck.Run();
            bool isThere = mayPlay && PlayerDataManager.buildInfo != null;
            var account = chosen switch { LoginAccount.Apple => LoginAccount.SignedIn, LoginAccount.Facebook => LoginAccount.Social, _ => null }
                ?? LoginAccount.Present;
            var reply = !isThere ? null : chosen == null ? await LoginStep.Ask() : (await LoginStep.Ask(account)).Reply;
            if (chosen != null) Loading.Instance.HideLoading();
            else if (LoginAccount.IsRefused) account = LoginAccount.Present;
            // The player has logged in to an account meanwhile, whose answer counts.
            else if (account != LoginAccount.Present) return;
            // Another game begins with the next start, not in the middle of this one.
            if (chosen == null && LoginAccount.IsLeft && reply?.user_info?.uid != PlayerDataManager.UserID) return;
            if (reply != null) await Take(reply, account, chosen);
            else if (mayPlay) Fail(chosen);
        }
        finally
        {
            if (chosen == null) isComingBack = false;
        }
    }

    async Task Take(ResponsePacket_Login reply, LoginAccount account, string? chosen)
    {
        if (chosen != null) LoginAccount.IsRefused = false;
        string former = PlayerDataManager.AuthPlatform;
        PlayerDataManager.SetSocialPlatform(account.Platform);
        // Nobody's level is taken away: another record waits until it is over.
        if (PlayerDataManager.WouldBeReplaced(reply.user_info, reply.IsBinding, reply.is_apart))
            await Async.Until(static () => !InGameManager.IsLive && !SceneControlManager.Instance.IsChanging);
        if (LoginStep.Take(reply, account.Platform) is not { } replaced)
        {
            PlayerDataManager.SetSocialPlatform(former);
            Fail(chosen);
            return;
        }
        IRVManager.Instance.RemoveOnNetworkStateChangeFunction(TryReLogin);
        ABTest.RequestGetABTestInfo(null);
        bool reloads = replaced || chosen == LoginAccount.Apple;
        if (reloads) NetNeeds.Rewards.Drop();
        PlayerNeeds.Store.GrantLeftovers();
        if (chosen != null) Welcome(chosen, reloads);
        else if (reloads) OpenLobby();
    }

    static void Fail(string? chosen)
    {
        if (chosen == LoginAccount.Apple) PlayerDataManager.SetAppleUserId("");
        if (chosen != null) PopupManager.Instance.Open(E_Popup.PopupFacebookLogInFailed);
        ABTest.LoadPreviousInfo();
    }

    static void Welcome(string chosen, bool reloads)
    {
        if (reloads) PopupManager.Instance.DeleteAllPopup();
        PopupManager.Instance.Open(chosen == LoginAccount.Apple ? E_Popup.PopupAppleLogIn : E_Popup.PopupFacebookLogIn, reloads ? OpenLobby : null);
    }

    static void OpenLobby() => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0);
}

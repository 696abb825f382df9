using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>
/// Updates the design tables while the game runs, and logs in again: for another account, or once the network is back. Also sends saves and
/// reports again if the server hasn't answered them.
/// </summary>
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

    /// <summary>Updates the design tables in the background, as soon as there is a connection.</summary>
    public static void DoProcess()
    {
        if (!Instance.syncing.IsCompleted) return;
        Instance.syncing = SyncTables();
        Instance.syncing.Forget();
    }

    /// <summary>
    /// Updates the tables when a league has ended, since the next league needs a new row in them. Otherwise players who have finished all
    /// levels couldn't play on in a game that was left open.
    /// </summary>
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
    /// Repeats saves and reports that got no answer, once the server can be reached again. Logs in first if
    /// <see cref="PlayerDataManager.IsBehind"/> is set.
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

    /// <summary>
    /// Keeps trying to log in after a start without a login: when the network comes back, and also at intervals, since the server may only
    /// have been too slow.
    /// </summary>
    public void LogInLater()
    {
        IRVManager.Instance.AddOnNetworkStateChangeFunction(TryReLogin);
        Run(TryAgain());
    }

    /// <summary>
    /// Tries to log in until it succeeds. The first pause is short, because a player whose game is stored only on the server doesn't see
    /// that game until then.
    /// </summary>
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

    /// <summary>
    /// Logs in again, because the server has refused the session of the last login, or one of its saves. There is a pause between two
    /// such logins, in case the server refuses the new session too.
    /// </summary>
    public static void LogInAgain()
    {
        if (!IsLive || Instance is not { isComingBack: false } sync || Time.Now < sync.nextLogin) return;
        sync.nextLogin = Time.Now + BetweenSyncs;
        VelmoAuth.DoubtSignature();
        sync.ReLogin();
    }

    /// <summary>
    /// Logs in again. If the player has chosen a kind of account, the screen is blocked until the reply comes. If both arguments are false,
    /// the login runs in the background, with the account in use.
    /// </summary>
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
            // The player has meanwhile logged in with another account. Only that login counts.
            else if (account != LoginAccount.Present) return;
            // After a logout, this login may lead to another player's game. That game begins only with the next start.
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
        // Replacing the record would end a running level, so it waits until the level is over.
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

/*
 * Logs the player in while the title shows. waitLogin waits for the accounts, then
 * LoginCompleteProcess settles the player's record and clears tryingLogin, which waitNextScene
 * waits for.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Shop;

namespace Velmorra.App;

public sealed partial class SceneFirstLoad
{
    async Task waitLogin()
    {
        LoginAccount.ForgetUnanswered();
        var accounts = NetNeeds.Accounts;
        accounts.Start();
        await Async.Until(() => accounts.IsReady);
        await LoginCompleteProcess();
    }

    /// <summary>Logs in and gets the player's record ready. Without the server the game goes on with the record of this device.</summary>
    async Task LoginCompleteProcess()
    {
        await Async.Until(static () => IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.PendingVerification);
        // If the build must be updated, this flag stays set and the login goes no further.
        await Async.Until(() => !tryingGetBuildInfo);
        var reply = IsServerThere ? await LoginStep.Ask() : null;
        NetNeeds.Witness.StartPlayTime();
        // No reply and a reply that Take turns down both lead to playing alone.
        if (reply != null && LoginStep.Take(reply, LoginAccount.Present.Platform) != null)
        {
            NetNeeds.Witness.LoginSuccess(reply);
            PlayerDataManager.is_ftue_skip = reply.user_info?.is_ftue_skip ?? 0;
        }
        else
        {
            LoginStep.GoOnAlone();
            NetNeeds.Witness.LocalLoginSuccess();
        }
        Purchase.GrantLeftovers();
        // Reads and changes the player's level, so it must follow the login.
        ReachedLevel.TakeOver();
        PlayerDataManager.CheckDynamicBalanceRevisit();

        var trial = new TaskCompletionSource();
        // The callback must come exactly once: without it the title stays, and a second SetResult
        // throws.
        ABTest.RequestGetABTestInfo(trial.SetResult);
        await trial.Task;
        PlayerNeeds.Reports.Milestone("login");
        tryingLogin = false;
    }

    static bool IsServerThere => PlayerDataManager.buildInfo != null && IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified;
}

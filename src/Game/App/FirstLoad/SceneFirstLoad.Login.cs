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
        var accounts = NetNeeds.Accounts;
        accounts.Start();
        await Async.Until(() => accounts.IsReady);
        if (accounts.IsLoggedIn) await LoginCompleteProcess("facebook", accounts.UserId, PlayerDataManager.FacebookUserName);
        else await LoginCompleteProcess("guest", "", PlayerDataManager.NickName);
    }

    /// <summary>Ends in every outcome: without the server the game goes on with the record of this device.</summary>
    async Task LoginCompleteProcess(string authPlatform, string authId, string nickName)
    {
        await Async.Until(static () => IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.PendingVerification);
        await Async.Until(() => !tryingGetBuildInfo);
        var reply = await Ask(authPlatform, authId, nickName);
        if (reply != null) NetworkManager.SetNetworkInfo(reply.token, authPlatform);
        else BackgroundSyncManager.Instance.LogInLater();

        NetNeeds.Witness.StartPlayTime();
        LoginStep.Merge(reply);
        if (reply != null) TakeOver(reply);
        else NetNeeds.Witness.LocalLoginSuccess();
        Purchase.GrantLeftovers();
        ReachedLevel.TakeOver();
        PlayerDataManager.CheckDynamicBalanceRevisit();

        var trial = new TaskCompletionSource();
        ABTest.RequestGetABTestInfo(trial.SetResult);
        await trial.Task;
        PlayerNeeds.Reports.Milestone("login");
        tryingLogin = false;
    }

    static async Task<ResponsePacket_Login?> Ask(string authPlatform, string authId, string nickName)
    {
        if (PlayerDataManager.buildInfo == null || IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.NetVerified) return null;
        var answer = new TaskCompletionSource<ResponsePacket_Login?>();
        NetworkRequest.RequestLogin(authPlatform, authId, nickName, answer.SetResult, () => answer.SetResult(null));
        return await answer.Task;
    }

    static void TakeOver(ResponsePacket_Login reply)
    {
        NetNeeds.Witness.LoginSuccess(reply);
        PlayerDataManager.SetTalentShowOpen(reply.open_talent_show);
        if (reply.current_user_league?.user_league?.group_id > 0) PlayerDataManager.isLeagueEnteredOnLogin = true;
        PlayerDataManager.is_ftue_skip = reply.user_info?.is_ftue_skip ?? 0;
        PlayerDataManager.noticesList = reply.user_notice;
        LoginStep.TakeOver(reply);
    }
}

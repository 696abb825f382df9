using NotificationWrapper;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.App;

/// <summary>
/// The root of the first scene. While the title shows, the tables and the player's record are read, the build is checked and
/// the player is logged in; the next scene waits for all of them.
/// </summary>
public sealed partial class SceneFirstLoad : SceneClass
{
    const float TitleSeconds = 2;

    bool tryingGetBuildInfo = true, tryingTitleAnimatation = true, tryingLogin = true;

    public override void Start()
    {
        base.Start();
        Run(Vital.Do(Begin()));
    }

    /// <summary>Runs the start step by step. It waits a frame first, so that the title is seen before anything else is done.</summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.NextFrame;
        AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.AppLaunched);
        waitTitleAnimation().Forget();
        if (FirstViewingPrologue()) PrologueScene.Prefetch();
        CoreServiceManager.InitCoreService();
        AdNetworkManager.Instance.AdNetworkInit();
        NotificationsManager.Instance.Initialize(new NotificationRegisterer());
        var tables = Vital.Do(SpecDataManager.Instance.LoadInBackground());
        yield return Wait.Until(() => tables.IsCompleted);
        PlayerDataManager.isAccounrDelete = false;
        PlayerDataManager.LoadLocalData();
        _ = BackgroundSyncManager.Instance;
        Run(LobbyScene.Prefetch());
        yield return Wait.For(Run(AskForReminders()));
        ReportStart();
        var consent = ShowAgreeTermsAndATT();
        yield return Wait.Until(() => consent.IsCompleted);
        NotificationRegisterer.SendAppEventLaunchWithOpenPush();
        Vital.Do(waitGetBuildInfo()).Forget();
        Vital.Do(waitLogin()).Forget();
        Vital.Do(waitNextScene()).Forget();
    }

    /// <summary>Asks the player whether the game may send reminders, and waits for the answer.</summary>
    static IEnumerator<Wait> AskForReminders()
    {
        if (!PopupNotifications.IsOpenableAtSplash()) yield break;
        bool isAnswered = false;
        ((PopupNotifications)PopupManager.Instance.Open(E_Popup.PopupNotifications)).Init(PopupNotificationsType.General, _ => isAnswered = true, null, null);
        yield return Wait.Until(() => isAnswered);
    }

    static void ReportStart()
    {
        MMPConnectManager.Instance.Init();
        AppEventManager.SendAppEventSessionTime();
        AppEventManager.SendAppEventHistoryLogin();
        AppEventManager.SendAppEventHistoryStateInfo();
        AppEventManager.CheckUTC0Time();
    }

    async Task waitTitleAnimation()
    {
        AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.TitleScreenDisplayed);
        await Async.Seconds(TitleSeconds);
        tryingTitleAnimatation = false;
    }

    /// <summary>Asks the server whether this build may still play. If it must be updated, the start stops here.</summary>
    async Task waitGetBuildInfo()
    {
        if (await BuildCheck.Run()) tryingGetBuildInfo = false;
    }

    async Task waitNextScene()
    {
        await Async.Until(() => !tryingTitleAnimatation && !tryingLogin && !tryingGetBuildInfo && Sprites.Ready);
        var next = ABTest.DialogTest.IsABTestRunning() || !FirstViewingPrologue() ? E_SCENE.Lobby : E_SCENE.NewIntro;
        SceneControlManager.Instance.LoadSceneAsync(next, LoadingType.Fade_Default, 0, 0);
    }

    public static bool FirstViewingPrologue() => Preferences.GetInt("Prologe") == 0;
}

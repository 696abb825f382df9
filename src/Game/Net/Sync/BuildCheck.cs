using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>Asks the live server whether this build may still play, and whether it has to use a staging server from now on.</summary>
public static class BuildCheck
{
    const string UpdateTitle = "Popup_ForceUpdate_Title";

    /// <summary>
    /// False if the game has to be updated first. Then a popup says so, and nothing else goes on. True if nobody answers.
    /// </summary>
    public static async Task<bool> Run()
    {
        PlayerDataManager.buildInfo = await Ask();
        if (PlayerDataManager.buildInfo is not { is_force_update: 1 }) return true;
        DemandUpdate();
        return false;
    }

    /// <summary>
    /// Asks the server about this build; null if nobody answers. An offline game doesn't ask, so that the title
    /// screen needn't wait for retries.
    /// </summary>
    static async Task<ResponsePacket_GetBuildInfo?> Ask()
    {
        await Async.Until(static () => IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.PendingVerification);
        if (IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline) return null;
        var answer = new TaskCompletionSource<ResponsePacket_GetBuildInfo?>();
        NetworkRequest.RequestGetBuildInfo(reply => answer.TrySetResult(reply.id == -1 ? Own() : reply), () => answer.TrySetResult(null));
        return await answer.Task;
    }

    static ResponsePacket_GetBuildInfo Own() => new() { android = AppVersion.Text, ios = AppVersion.Text, staging_url = "" };

    /// <summary>
    /// Opens the popup that asks for the update, unless it is still on top: a game without a login checks again and again. The popup's buttons
    /// lead to the store or end the game, and nothing closes it.
    /// </summary>
    static void DemandUpdate()
    {
        if (PopupManager.Instance.GetCurrentPopup() is PopupAsk { textTitle.Term: UpdateTitle }) return;
        var ask = (PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk);
        ask.SetAskSetting(UpdateTitle, "Popup_ForceUpdate_Desc", closePopupWhenYes: false, closePopupWhenNo: false,
            () => AppReviewManager.GoToReview_URL(), AppSignals.RaiseQuit);
        ask.canBackButtonClose = ask.useBackBlockClose = false;
    }
}

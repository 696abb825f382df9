using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Services;

/// <summary>Shows videos, and pays whoever asked for one once it was watched to its end.</summary>
public sealed class AdNetworkManager : SceneSingleton<AdNetworkManager>, IUpdate
{
    Action<bool>? eventAdClose;
    IAdNetwork? adNetwork;

    /// <param name="play">What shows a video, told whom to call for the reward and at its close; false where it can't.</param>
    public void AdNetworkInit(Func<Action, Action, bool>? play = null)
    {
        adNetwork = new AdNetworkMediation(this, play ?? VideoClip.Play);
        adNetwork.Init();
    }

    public bool CanViewRewardedAd(bool checkRewardedVideoReady) =>
        IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.Offline && adNetwork != null && (!checkRewardedVideoReady || IsRewardedVideoReady());

    public bool IsRewardedVideoReady() => adNetwork?.IsRewardedVideoReady() == true;

    /// <summary>The handler is called with true or not at all: nobody may wait for a no.</summary>
    public void ShowRewardAVIAd(Action<bool> closeHandler)
    {
        eventAdClose = closeHandler;
        if (!IsRewardedVideoReady())
        {
            adNetwork?.RequestRewardedVideo();
            return;
        }
        Loading.Instance.ShowLoading("");
        adNetwork!.ShowRewardedVideo();
    }

    public void Update()
    {
        var state = adNetwork?.UpdateCheckState() ?? AdNetworkState.None;
        if (state == AdNetworkState.None) return;
        Loading.Instance.HideLoading();
        if (state == AdNetworkState.Rewarded) eventAdClose?.Invoke(true);
    }
}

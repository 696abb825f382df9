using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Services;

/// <summary>Shows videos for a reward, and tells the caller when one was watched to its end.</summary>
public sealed class AdNetworkManager : SceneSingleton<AdNetworkManager>, IUpdate
{
    Action<bool>? eventAdClose;
    IAdNetwork? adNetwork;

    /// <param name="play">
    /// Shows a video. It gets two callbacks, for the reward and for the close of the video, and returns false if it can't show one.
    /// </param>
    public void AdNetworkInit(Func<Action, Action, bool>? play = null)
    {
        adNetwork = new AdNetworkMediation(this, play ?? VideoClip.Play);
        adNetwork.Init();
    }

    public bool CanViewRewardedAd(bool checkRewardedVideoReady) =>
        IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.Offline && adNetwork != null && (!checkRewardedVideoReady || IsRewardedVideoReady());

    public bool IsRewardedVideoReady() => adNetwork?.IsRewardedVideoReady() == true;

    /// <summary>
    /// Shows a video. The handler is called with true when a video that was watched to its end closes, and otherwise not at all:
    /// don't wait for a false. If no video is ready, one is only loaded.
    /// </summary>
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

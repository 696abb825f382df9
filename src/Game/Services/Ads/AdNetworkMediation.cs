using Velmorra.Engine;

namespace Velmorra.Services;

/// <summary>
/// Handles one video at a time: loads it in advance, shows it, and loads the next one. Loading is only a short pause, since the only video
/// is the game's own trailer.
/// </summary>
sealed class AdNetworkMediation(Component host, Func<Action, Action, bool> play) : IAdNetwork
{
    const float LoadSeconds = 1;

    int rewardedRetryAttempt;
    bool isReady, isLoading, readyRewardedVideoClosed, readyRewardedVideoReward, hasFailed;

    public void Init() => RequestRewardedVideo();

    public void RequestRewardedVideo()
    {
        if (isReady || isLoading) return;
        isLoading = true;
        host.Run(Load());
    }

    public bool IsRewardedVideoReady() => isReady;

    public void ShowRewardedVideo()
    {
        if (!isReady) return;
        isReady = false;
        if (!play(OnReward, OnHidden)) OnDisplayFailed();
    }

    public AdNetworkState UpdateCheckState()
    {
        if (hasFailed)
        {
            hasFailed = false;
            return AdNetworkState.Failed;
        }
        if (!readyRewardedVideoClosed) return AdNetworkState.None;
        var state = readyRewardedVideoReward ? AdNetworkState.Rewarded : AdNetworkState.Closed;
        readyRewardedVideoClosed = readyRewardedVideoReward = false;
        RequestRewardedVideo();
        return state;
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.Seconds(LoadSeconds);
        (isLoading, isReady, rewardedRetryAttempt) = (false, true, 0);
    }

    void OnReward() => readyRewardedVideoReward = true;

    void OnHidden() => readyRewardedVideoClosed = true;

    /// <summary>
    /// Called when a video can't be shown. The loading overlay disappears, and another video is loaded after
    /// a while. The caller isn't told.
    /// </summary>
    void OnDisplayFailed()
    {
        hasFailed = true;
        host.Run(TryAgain(MathF.Pow(2, ++rewardedRetryAttempt)));
    }

    IEnumerator<Wait> TryAgain(float seconds)
    {
        yield return Wait.Seconds(seconds);
        RequestRewardedVideo();
    }
}

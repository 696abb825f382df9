namespace Velmorra.Services;

public enum AdNetworkState { None, Closed, Failed, Rewarded }

/// <summary>A source of videos that pay a reward.</summary>
public interface IAdNetwork
{
    void Init();
    void RequestRewardedVideo();
    void ShowRewardedVideo();
    bool IsRewardedVideoReady();

    /// <summary>What has happened to the video since the last call.</summary>
    AdNetworkState UpdateCheckState();
}

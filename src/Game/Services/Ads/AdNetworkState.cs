namespace Velmorra.Services;

public enum AdNetworkState { None, Closed, Failed, Rewarded }

/// <summary>Who has videos that pay a reward.</summary>
public interface IAdNetwork
{
    void Init();
    void RequestRewardedVideo();
    void ShowRewardedVideo();
    bool IsRewardedVideoReady();

    /// <summary>What has happened since the last question.</summary>
    AdNetworkState UpdateCheckState();
}

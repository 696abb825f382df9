using System.Globalization;
using System.Net.NetworkInformation;
using Velmorra.Analytics.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Analytics;

/// <summary>Reports that are sent at once, each by itself.</summary>
public static partial class VelmoEvent
{
    const string SpecSentKey = "AnalyticsDeviceSpecInfo-1234";

    public static void ReportProgress(int step, bool isFirstPlay)
    {
        if (!Initialized) return;
        using var scope = new ClassPoolScope<ReqProgress>();
        scope.Record.event_params.step = step;
        scope.Record.event_params.init = isFirstPlay;
        scope.Record.event_params.is_wifi = NetworkInterface.GetIsNetworkAvailable();
        NetDispatcher.Post(scope.Record);
    }

    public static void ReportPlayCount(string type)
    {
        if (!Initialized || string.IsNullOrEmpty(type)) return;
        using var scope = new ClassPoolScope<ReqPlayCount>();
        scope.Record.event_params.type = type;
        NetDispatcher.Post(scope.Record);
    }

    public static void ReportUserInfo(long uid)
    {
        if (!Initialized) return;
        using var scope = new ClassPoolScope<ReqUserInfo>();
        scope.Record.custom_user_id = uid;
        NetDispatcher.Post(scope.Record);
    }

    /// <summary>
    /// Writes a number with four decimals. A float is exact to only seven digits, so the rest become
    /// zeros: 1234.5678 gives "1234.5680".
    /// </summary>
    static string WithFourDecimals(float number) =>
        double.Parse(StringHelper.ObjectToString(number), CultureInfo.InvariantCulture).ToString("F4", CultureInfo.InvariantCulture);

    static void OnUID(long uid)
    {
        if (uid != 0) ReportUserInfo(uid);
    }

    /// <summary>Reports the device, at each start until the report has arrived once.</summary>
    static void NetReqDeviceSpecInfo()
    {
        if (Preferences.GetInt(SpecSentKey) == 1) return;
        var spec = new DeviceSpecInfo();
        spec.OnSpawn();
        NetDispatcher.Post(spec, _ => Preferences.SetInt(SpecSentKey, 1));
    }

    // Nothing in the game calls these yet.

    /// <param name="step">The step of the loading that is reached.</param>
    /// <param name="cumulativeSuccessResponseTime">How long all answered requests have taken together so far, in seconds.</param>
    public static void ReportLoadingProgress(int step, float cumulativeSuccessResponseTime, int cumulativeSuccessCount, int cumulativeFailCount)
    {
        if (!Initialized) return;
        using var scope = new ClassPoolScope<ReqLoadingProgress>();
        var content = scope.Record.event_params;
        content.step = step;
        content.success_response_time = WithFourDecimals(cumulativeSuccessResponseTime);
        (content.success_count, content.fail_count) = (cumulativeSuccessCount, cumulativeFailCount);
        content.is_wifi = NetworkInterface.GetIsNetworkAvailable();
        content.uid = UID;
        (content.uid_first_login, content.device_first_login) = (UIDManager.IsUIDFirstLogin, UIDManager.IsDeviceFirstLogin);
        (content.uid_version_first_login, content.device_version_first_login) = (UIDManager.IsUIDVersionFirstLogin, UIDManager.IsDeviceVersionFirstLogin);
        NetDispatcher.Post(scope.Record);
    }

    public static void ReportAdImpression(EnumAdType type)
    {
        if (!Initialized) return;
        using var scope = new ClassPoolScope<ReqAdImpression>();
        scope.Record.event_params.ad_type = type.ToString();
        NetDispatcher.Post(scope.Record);
    }
}

using System.Net.NetworkInformation;
using Velmorra.Analytics.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Analytics;

/// <summary>Tells the collector what happens in the game. Nothing in the game waits for it or depends on it.</summary>
public static class VelmoEvent
{
    const string SpecSentKey = "AnalyticsDeviceSpecInfo-1234";

    static readonly Dictionary<string, string> DictCustomValue = new(StringComparer.OrdinalIgnoreCase);

    static VelmoEvent() => GameLoop.OnReset(ReloadDomain);

    public static string ScreenView { get; set; } = "";
    public static bool Initialized { get; private set; }

    public static void ReloadDomain()
    {
        ScreenView = "";
        Initialized = false;
        DictCustomValue.Clear();
    }

    /// <summary>Before the first scene.</summary>
    public static void AppEventInitialize()
    {
        if (Initialized) return;
        NetReqDeviceSpecInfo();
        Session.Initialize();
        BufferDispatcher.Initialize();
        UIDManager.Initialize();
        Initialized = true;
        VelmoAuth.OnUID += OnUID;
    }

    /// <summary>An event of the game, sent with others in a moment.</summary>
    public static void ReportCustom(string eventName, IEnumerable<KeyValuePair<string, object?>>? customParams)
    {
        if (!Initialized) return;
        DictParamHelper.Assign(customParams, DictCustomValue);
        using var scope = new ClassPoolScope<ReqCustom>();
        scope.Record.event_name = eventName;
        BufferDispatcher.Add(scope.Record, DictCustomValue);
    }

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

    static void OnUID(long uid)
    {
        if (uid != 0) ReportUserInfo(uid);
    }

    /// <summary>At each start until it has arrived once.</summary>
    static void NetReqDeviceSpecInfo()
    {
        if (Preferences.GetInt(SpecSentKey) == 1) return;
        var spec = new DeviceSpecInfo();
        spec.OnSpawn();
        NetDispatcher.Post(spec, _ => Preferences.SetInt(SpecSentKey, 1));
    }
}

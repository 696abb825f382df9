using Velmorra.Analytics.Data;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Analytics;

/// <summary>
/// Reports what happens in the game to the collector, the server that gathers reports. Nothing in the game waits for it or depends on it.
/// </summary>
public static partial class VelmoEvent
{
    /// <summary>Parameters by name: first those that go with every event, then those of the event that is being reported.</summary>
    static readonly Dictionary<string, string> DictCustomFixedValue = new(StringComparer.OrdinalIgnoreCase),
        DictCustomValue = new(StringComparer.OrdinalIgnoreCase);

    static VelmoEvent() => GameLoop.OnReset(ReloadDomain);

    public static string ScreenView { get; set; } = "";
    public static bool Initialized { get; private set; }
    public static string? Token => VelmoAuth.Token;
    public static long UID => VelmoAuth.UID;

    public static void ReloadDomain()
    {
        ScreenView = "";
        Initialized = false;
        DictCustomFixedValue.Clear();
        DictCustomValue.Clear();
    }

    /// <summary>Starts the reports. To be called before the first scene.</summary>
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

    /// <summary>Reports an event of the game. It is sent together with others in a moment.</summary>
    public static void ReportCustom(string eventName, IEnumerable<KeyValuePair<string, object?>>? customParams)
    {
        if (!Initialized) return;
        DictParamHelper.Assign(customParams, DictCustomValue);
        using var scope = new ClassPoolScope<ReqCustom>();
        scope.Record.event_name = eventName;
        BufferDispatcher.Add(scope.Record, DictCustomFixedValue, DictCustomValue);
    }

    // Nothing in the game calls these yet.

    /// <summary>Sets a parameter that goes with every event of the game from now on.</summary>
    public static void SetCustomFixedValue(string paramName, object? value) => DictParamHelper.Set(DictCustomFixedValue, paramName, value);

    public static void RemoveCustomFixedValue(string paramName) => DictCustomFixedValue.Remove(paramName);

    public static void RemoveAllCustomFixedValue() => DictCustomFixedValue.Clear();
}

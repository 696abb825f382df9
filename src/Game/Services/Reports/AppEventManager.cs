using Velmorra.Analytics;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>The catalogue of what the game reports: one operation for each event.</summary>
public static partial class AppEventManager
{
    /// <summary>Who is to hear of an event. There is no core service: what is meant for it alone is told to nobody.</summary>
    public enum AppEventType { CoreService, Velmorra, All }

    static string transactionId = "";

    static AppEventManager() => GameLoop.OnReset(static () => transactionId = "");

    /// <summary>Reports up to the end of the transaction carry one id: they belong to one grant.</summary>
    /// <param name="forceTransactionId">An id of the caller's; without it a new one.</param>
    public static void StartTransaction(string? forceTransactionId = null) => transactionId = string.IsNullOrEmpty(forceTransactionId) ? NewId() : forceTransactionId;

    public static void EndTransaction() => transactionId = "";

    public static string GetTransactionId() => transactionId != "" ? transactionId : NewId();

    /// <summary>The one way out. Texts go first; a number only where its key is still free.</summary>
    public static void SendVelmorraAppEvent(string name, Dictionary<string, string> parameters, Dictionary<string, object?> values)
    {
        var merged = new OrderedDictionary<string, object?>();
        foreach (var (key, text) in parameters) merged.TryAdd(key, text);
        foreach (var (key, number) in values) merged.TryAdd(key, number);
        VelmoEvent.ReportCustom(name, merged);
    }

    static void Send(string name, (string Key, object? Value)[]? texts = null, (string Key, object? Value)[]? numbers = null, bool withCommon = true)
    {
        var parameters = new Dictionary<string, string>();
        var values = new Dictionary<string, object?>();
        if (withCommon) AppEventCommonParameters.AddAllCommonParameter(parameters, values);
        foreach (var (key, value) in texts ?? []) parameters[key] = StringHelper.ObjectToString(value);
        foreach (var (key, value) in numbers ?? []) values[key] = value;
        SendVelmorraAppEvent(name, parameters, values);
    }

    static string NewId() => Guid.NewGuid().ToString("D");

    static bool IsTest => SceneControlManager.IsIn(E_SCENE.TestScene);

    // Nothing in the game calls these yet.
    public static void SendAppEvent(string name, Dictionary<string, string> parameters, Dictionary<string, object?> values, AppEventType type)
    {
        if (type != AppEventType.CoreService) SendVelmorraAppEvent(name, parameters, values);
    }

    /// <summary>For staging servers only.</summary>
    public static void TestAppEvent()
    {
        if (PacketContainer.IsStaging) Send("Test");
    }
}

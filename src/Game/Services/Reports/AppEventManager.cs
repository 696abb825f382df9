using Velmorra.Analytics;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>The catalogue of what the game reports: one operation for each event.</summary>
public static partial class AppEventManager
{
    /// <summary>Who receives an event. There is no core service, so an event for it alone goes nowhere.</summary>
    public enum AppEventType { CoreService, Velmorra, All }

    static string transactionId = "";

    static AppEventManager() => GameLoop.OnReset(static () => transactionId = "");

    /// <summary>
    /// Gives the same id to the reports of coins, lives and boosters until the transaction ends, since they belong to one gift or purchase.
    /// </summary>
    /// <param name="forceTransactionId">The id to use; by default a new one.</param>
    public static void StartTransaction(string? forceTransactionId = null) =>
        transactionId = string.IsNullOrEmpty(forceTransactionId) ? NewId() : forceTransactionId;

    public static void EndTransaction() => transactionId = "";

    public static string GetTransactionId() => transactionId != "" ? transactionId : NewId();

    /// <summary>Sends an event to the collector. If a text and a number have the same key, the text is sent.</summary>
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

    /// <summary>Sends an event as a test. Does nothing while the game uses the live server.</summary>
    public static void TestAppEvent()
    {
        if (PacketContainer.IsStaging) Send("Test");
    }
}

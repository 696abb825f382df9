/*
 * Passes on the status and the change event of a ReachabilityChecker, and logs each change. OnWake
 * must run first: until it has set checker, reading the status or adding a listener throws.
 */
using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Knows whether the game server can be reached, and tells listeners when that changes.</summary>
public sealed class IRVManager : SceneSingleton<IRVManager>, IStart
{
    ReachabilityChecker checker = null!;

    public NetReachabilityStatus CurrentNetStatus => checker.Status;

    public void AddOnNetworkStateChangeFunction(NetReachabilityCallback action) => checker.StatusChanged += action;
    public void RemoveOnNetworkStateChangeFunction(NetReachabilityCallback action) => checker.StatusChanged -= action;

    protected override void OnWake()
    {
        base.OnWake();
        // Uses the checker that the object already has, and adds one only if there is none.
        checker = Object.Get<ReachabilityChecker>() ?? Object.Add(new ReachabilityChecker());
    }

    public void Start() => checker.StatusChanged += Report;

    void Report(NetReachabilityStatus status)
    {
        Log.Info($"Network: {status}");
        if (status == NetReachabilityStatus.Error) Log.Info($"netStatusChanged() / error  = {checker.LastError}");
    }
}

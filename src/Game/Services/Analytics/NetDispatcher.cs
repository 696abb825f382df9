using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Network;
using ReqBase = Velmorra.Analytics.Data.ReqBase;

namespace Velmorra.Analytics;

/// <summary>
/// Sends texts to the collector, the server that gathers reports, with a few tries at most. What can't be delivered is dropped silently.
/// </summary>
static class NetDispatcher
{
    public const string EventsPath = "index.php", SettingsPath = "spec.php";
    const float RetryPause = 1;

    public static void Post(ReqBase record, Action<string>? completion = null) =>
        RequestPost(EventsPath, Json.Write(record), completion, maxTryCount: 1).Forget();

    /// <summary>Sends a text to the collector, once the server's address is known.</summary>
    /// <param name="earlier">A request that should arrive first. The wait for it is short, since it may fail.</param>
    public static async Task RequestPost(string path, string body, Action<string>? completion, int maxTryCount, Task? earlier = null)
    {
        if (await FindCollector() is not { } collector) return;
        if (earlier is { IsCompleted: false }) await Task.WhenAny(earlier, Async.RealSeconds(RetryPause));
        for (int tries = 0; tries < maxTryCount; tries++)
        {
            var reply = await WebRequest.Post(AuthConvert.CombineUri(collector, path), body);
            if (reply.Success)
            {
                completion?.Invoke(reply.Text);
                return;
            }
            await Async.RealSeconds(RetryPause);
        }
    }

    /// <summary>
    /// The address of the collector: the game's own server, or the one that the settings name. The latter has to use https unless
    /// it is on this machine. Null if there is no such address.
    /// </summary>
    static async Task<string?> FindCollector()
    {
        string named = GameSettings.Current.collector;
        if (named == "") return (await ReachabilityChecker.Server)?.ToString();
        return Uri.TryCreate(named, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback) ? named : null;
    }
}

using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Network;
using ReqBase = Velmorra.Analytics.Data.ReqBase;

namespace Velmorra.Analytics;

/// <summary>Posts texts to the collector, a few tries at most. What finds nobody is lost, and nobody is told.</summary>
static class NetDispatcher
{
    public const string EventsPath = "index.php", SettingsPath = "spec.php";
    const float RetryPause = 1;

    public static void Post(ReqBase record, Action<string>? completion = null) => RequestPost(EventsPath, Json.Write(record), completion, maxTryCount: 1).Forget();

    /// <summary>The first ones wait until it is known where the server listens.</summary>
    /// <param name="earlier">What shall arrive first; it is waited for a moment only, since it may find nobody.</param>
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

    /// <summary>The game's own server, or another one that the settings name. Only this machine is spoken to in the clear.</summary>
    static async Task<string?> FindCollector()
    {
        string named = GameSettings.Current.collector;
        if (named == "") return (await ReachabilityChecker.Server)?.ToString();
        return Uri.TryCreate(named, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback) ? named : null;
    }
}

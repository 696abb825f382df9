using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Analytics.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Routine;

namespace Velmorra.Analytics;

/// <summary>Gathers events and sends them together: once a second, or as soon as there are many.</summary>
static class BufferDispatcher
{
    const float DefaultDelay = 1;
    const int DefaultBufferCount = 10, DefaultMaxTryCount = 2;

    static float bufferDelay = DefaultDelay;
    static int bufferCount = DefaultBufferCount, maxTryCount = DefaultMaxTryCount;
    static JsonArray buffer = [];
    static Task sending = Task.CompletedTask;

    static BufferDispatcher() => GameLoop.OnReset(Reset);

    public static void Initialize()
    {
        RoutineUtils.StartRoutine(Flush());
        NetDispatcher.RequestPost(NetDispatcher.SettingsPath, "{}", SetSetting, maxTryCount: 1).Forget();
    }

    /// <param name="record">The event, with the values that all events have in common.</param>
    /// <param name="parameters">The event's own parameters. If a name comes twice, the last value counts.</param>
    public static void Add(ReqBase record, params IEnumerable<Dictionary<string, string>> parameters)
    {
        var content = Json.ToTree(record);
        var texts = new JsonObject();
        foreach (var (key, text) in parameters.SelectMany(map => map)) texts[key] = text;
        content["event_params"] = texts;
        buffer.Add(content);
        Update();
    }

    /// <summary>
    /// Uses the settings that the collector has sent. A setting that is missing in the reply gets its default. An unreadable
    /// reply changes nothing.
    /// </summary>
    public static void SetSetting(string reply)
    {
        try
        {
            if (JsonNode.Parse(reply) is not JsonObject settings) return;
            float delay = (float?)settings["delay"] ?? DefaultDelay;
            int count = (int?)settings["buffer"] ?? DefaultBufferCount, tries = (int?)settings["try"] ?? DefaultMaxTryCount;
            (bufferDelay, bufferCount, maxTryCount) = (delay, count, tries);
            Update();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            Log.Info($"Settings of the collector: {error.Message}");
        }
    }

    static IEnumerator<Wait> Flush()
    {
        while (true)
        {
            yield return Wait.RealSeconds(bufferDelay);
            Post();
        }
    }

    static void Update()
    {
        if (buffer.Count >= bufferCount) Post();
    }

    /// <summary>Sends all gathered events. The buffer is emptied first, so that no event is in two requests, even if one fails.</summary>
    static void Post()
    {
        if (buffer.Count == 0) return;
        string body = buffer.ToJsonString(Json.Options);
        buffer = [];
        sending = NetDispatcher.RequestPost(NetDispatcher.EventsPath, body, null, maxTryCount, earlier: sending);
        sending.Forget();
    }

    static void Reset()
    {
        (bufferDelay, bufferCount, maxTryCount) = (DefaultDelay, DefaultBufferCount, DefaultMaxTryCount);
        buffer = [];
        sending = Task.CompletedTask;
    }
}

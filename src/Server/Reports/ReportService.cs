using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Reports;

/// <summary>
/// Keeps the events that games report, in order, until the server ends. The senders aren't verified, so nothing depends on the events, and
/// only the newest are kept.
/// </summary>
public sealed class ReportService : Service
{
    /// <summary>
    /// The maximum number of JSON characters to keep, and how many characters each record counts in addition to its text.
    /// </summary>
    const int Room = 10_000_000, ForEach = 50;

    readonly Queue<string> records = new();
    int taken;

    /// <summary>The events that are kept, the oldest first. Only tests read them.</summary>
    public IReadOnlyList<JsonElement> Records
    {
        get { lock (records) return [.. records.Select(static record => JsonElement.Parse(record))]; }
    }

    public override void AddTo(Routes routes)
    {
        routes.AddNote("index.php", Keep);
        routes.AddNote("spec.php", _ => new JsonObject { ["delay"] = 1, ["buffer"] = 10, ["try"] = 2 });
    }

    object Keep(JsonElement content)
    {
        lock (records)
        {
            if (content.ValueKind != JsonValueKind.Array) Add(content);
            else foreach (var record in content.EnumerateArray()) Add(record);
        }
        return new JsonObject();
    }

    void Add(JsonElement record)
    {
        string text = record.GetRawText();
        records.Enqueue(text);
        taken += text.Length + ForEach;
        while (taken > Room) taken -= records.Dequeue().Length + ForEach;
    }
}

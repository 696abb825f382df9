using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Reports;

/// <summary>
/// Takes what games report, in order, until the server starts anew. Nobody proves who reports, so nothing depends on it.
/// </summary>
public sealed class ReportService : Service
{
    const int MostKept = 100_000;

    readonly Queue<JsonElement> records = new();

    public IReadOnlyList<JsonElement> Records
    {
        get { lock (records) return [.. records]; }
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
            if (content.ValueKind != JsonValueKind.Array) records.Enqueue(content);
            else foreach (var record in content.EnumerateArray()) records.Enqueue(record);
            while (records.Count > MostKept) records.Dequeue();
        }
        return new JsonObject();
    }
}

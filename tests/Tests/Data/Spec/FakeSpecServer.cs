using System.Text.Json;
using Velmorra.Data;

namespace Velmorra.Tests.Data.Spec;

/// <summary>
/// Stands in for the server of the design tables: replies with the given JSON texts. Where one is null, the request fails.
/// </summary>
sealed class FakeSpecServer : ISpecServer
{
    public string? Versions;
    public string? Tables;
    public List<string> Asked = [];
    public bool IsOffline { get; set; }

    public void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail)
    {
        Asked.Add($"{endPoint} {spec_list}".Trim());
        if ((endPoint == "spec/getSpecDataVersion" ? Versions : Tables) is { } reply) onSuccess(JsonElement.Parse(reply));
        else onFail();
    }
}

using System.Text.Json;

namespace Velmorra.Data;

/// <summary>The game server, as far as it hands out design data.</summary>
public interface ISpecServer
{
    bool IsOffline { get; }
    bool IsStaging => false;

    /// <summary>
    /// Sends an encrypted request, with the wanted tables joined by "," if any. Ends in exactly one of the two calls, on
    /// the main thread: the reply's data, or a failure.
    /// </summary>
    void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail);
}

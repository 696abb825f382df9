using System.Text.Json;

namespace Velmorra.Data;

/// <summary>The game server, as far as it hands out design data.</summary>
public interface ISpecServer
{
    bool IsOffline { get; }
    bool IsStaging => false;

    /// <summary>
    /// Sends an encrypted request, with the names of the wanted tables joined by "," if any. Then exactly one of the two
    /// callbacks is called, on the main thread.
    /// </summary>
    void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail);
}

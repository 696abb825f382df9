using System.Text.Json;

namespace Velmorra.Data;

/// <summary>What the design data needs from the game server.</summary>
public interface ISpecServer
{
    bool IsOffline { get; }

    /// <summary>What this program can't use of the server's tables; null if it can use all of them. Called on a worker thread.</summary>
    string? FaultIn(ResGetSpecAllData tables) => null;

    /// <summary>
    /// Sends an encrypted request. It can name the wanted tables, joined by ",". Exactly one of the two callbacks
    /// is called, on the main thread.
    /// </summary>
    void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail);
}

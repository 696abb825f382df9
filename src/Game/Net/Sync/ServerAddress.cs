using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>Tells the game where the server is, once the server listens.</summary>
public static class ServerAddress
{
    /// <summary>
    /// Takes the server's address when it is known; null if there is no server. Until then the game doesn't count as offline.
    /// </summary>
    public static void Use(Task<Uri?> server) => ReachabilityChecker.Server = Take(server);

    static async Task<Uri?> Take(Task<Uri?> server)
    {
        if (await server is not { } address) return null;
        GameConfig.LIVE_SERVER = address.ToString();
        return address;
    }
}

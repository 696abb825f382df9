using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Where the game server is.</summary>
public static class GameConfig
{
    static GameConfig() => GameLoop.OnReset(static () => LIVE_SERVER = "");

    /// <summary>Ends in "/". Empty until a server listens.</summary>
    public static string LIVE_SERVER { get; set; } = "";

    public static string gameServerURL =>
        PlayerDataManager.buildInfo is { is_staging: 1, staging_url: { } staging } ? staging : LIVE_SERVER;
}

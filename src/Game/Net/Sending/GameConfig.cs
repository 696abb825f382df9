using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Where the game server is.</summary>
public static class GameConfig
{
    static GameConfig() => GameLoop.OnReset(static () => LIVE_SERVER = "");

    /// <summary>Ends in "/". Empty until a server listens.</summary>
    public static string LIVE_SERVER { get; set; } = "";

    /// <summary>A staging server that names no other is that server itself.</summary>
    public static string gameServerURL =>
        PlayerDataManager.buildInfo is { is_staging: 1, staging_url: [_, ..] staging } ? staging : LIVE_SERVER;

    // Nothing in the game calls this yet.
    public static string nonStagingServerURL => LIVE_SERVER;
}

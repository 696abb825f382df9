using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>The address of the game server.</summary>
public static class GameConfig
{
    static GameConfig() => GameLoop.OnReset(static () => LIVE_SERVER = "");

    /// <summary>The address of the live server, which ends in "/". Empty until a server listens.</summary>
    public static string LIVE_SERVER { get; set; } = "";

    /// <summary>The address of the server in use: the live server, unless that server has sent this build to a staging server.</summary>
    public static string gameServerURL =>
        PlayerDataManager.buildInfo is { is_staging: 1, staging_url: [_, ..] staging } ? staging : LIVE_SERVER;

    // Nothing in the game calls this yet.
    public static string nonStagingServerURL => LIVE_SERVER;
}

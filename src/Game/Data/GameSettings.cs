using System.Text;
using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Settings of a build, read from settings.json in the shipped folder. A setting that is missing in
/// the file keeps its default below.
/// </summary>
public sealed class GameSettings
{
    static GameSettings? current;

    static GameSettings() => GameLoop.OnReset(Reset);

    /// <summary>32 characters. The build encrypts the shipped tables with it, so changing it needs a new build.</summary>
    public string dataKey = "velmorra-design-data-key-0000001";

    /// <summary>16 characters, with which the game and its server encrypt what they send.</summary>
    public string packetPassword = "velmorra-packet1";

    /// <summary>The game server's address, ending in "/". Empty: the game starts one of its own.</summary>
    public string gameServer = "";

    /// <summary>The address of the server that keeps the teams. Empty: the game server.</summary>
    public string teamServer = "";

    /// <summary>
    /// The address of the authentication server, which confirms to the team and chat servers who a player is. Empty: the game server.
    /// </summary>
    public string authServer = "";

    /// <summary>
    /// The address of an authentication server for development. The game only uses it if somebody sets VelmoAuth to DEV in the code.
    /// </summary>
    public string authServerForTests = "";

    /// <summary>The token with which the authentication server lets the game in.</summary>
    public string authToken = "";

    /// <summary>Whether the game uses the authentication server. Without it there are no teams.</summary>
    public bool asksAuthServer = true;

    /// <summary>
    /// The address that receives the game's reports. It must use https, unless it is on this machine. Empty: the game server.
    /// </summary>
    public string collector = "";

    /// <summary>
    /// The address of the server that keeps the level editor's levels, ending in "/". Empty: the editor starts one of its own.
    /// </summary>
    public string serverURL = "";

    /// <summary>Which set of levels the editor opens; empty for those of the game.</summary>
    public string prefix = "";

    /// <summary>
    /// The incoming webhook of a messenger, to which the level tester reports when it is told to. Empty: it doesn't report.
    /// </summary>
    public string testerNotices = "";

    /// <summary>The game's page in its store, where players update and rate it. Empty: it has none.</summary>
    public string storePage = "";

    /// <summary>The web page with the terms of service, which new players have to accept. Empty: there are no terms.</summary>
    public string termsPage = "";

    /// <summary>Where the support button writes to, unless the option CSMAIL says otherwise.</summary>
    public string supportMail = "support@velmorra.example";

    public static GameSettings Current => current ??= Load(Path.Combine(AppFolders.Assets, "settings.json"));

    public static void Reset() => current = null;

    static GameSettings Load(string path)
    {
        if (!File.Exists(path)) return new();
        try
        {
            var settings = DamagedJson.Read<GameSettings>(SafeFile.ReadText(path), out var leftOut) ?? new();
            if (leftOut.Count > 0) Log.Error($"{path}: {string.Join(", ", leftOut)} can't be read and is left out");
            KeepLength(path, nameof(dataKey), ref settings.dataKey, new GameSettings().dataKey);
            KeepLength(path, nameof(packetPassword), ref settings.packetPassword, new GameSettings().packetPassword);
            return settings;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path}: {error.Message}");
            return new();
        }
    }

    static void KeepLength(string path, string name, ref string key, string usual)
    {
        if (Encoding.UTF8.GetByteCount(key) == usual.Length) return;
        Log.Error($"{path}: {name} has to have {usual.Length} plain characters and is left out");
        key = usual;
    }
}

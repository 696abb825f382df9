using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Server;

/// <summary>How a server is started, as server.json in its folder says. What that file leaves out keeps the value here.</summary>
public sealed record ServerOptions
{
    const string FileName = "server.json";

    [JsonIgnore] public string Folder { get; init; } = "";

    /// <summary>The folder with the game's tables and texts, which the server uses too.</summary>
    [JsonIgnore] public string Assets { get; init; } = "";
    [JsonIgnore] public GameSettings Game { get; init; } = new();

    /// <summary>
    /// The folder of the level files, if the level editor has started the server. Null otherwise:
    /// nobody can read or change them.
    /// </summary>
    [JsonIgnore] public string? Levels { get; init; }

    /// <summary>
    /// Whether a game or the level editor has started the server for itself, and requests from this machine are trusted. On a
    /// server for many, everybody behind a proxy may seem to be on this machine.
    /// </summary>
    [JsonIgnore] public bool IsOwn { get; init; }
    [JsonIgnore] public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Takes messages about the server's own faults, and about repairs of its file.</summary>
    [JsonIgnore] public Action<string> Report { get; init; } = static _ => { };

    /// <summary>How long a player who has sent many chat messages at once waits before each further one.</summary>
    [JsonIgnore] public TimeSpan ChatPause { get; init; } = TimeSpan.FromSeconds(1);

    /// <summary>The port at which the server listens; 0 for any free one.</summary>
    public int Port { get; init; } = 7070;

    /// <summary>
    /// The network address at which the server listens. By default only this machine can reach it;
    /// with "0.0.0.0" all others can too.
    /// </summary>
    public string Address { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>What the game is told about its builds; null for nothing.</summary>
    public ResponsePacket_GetBuildInfo? Build
    {
        get;
        init
        {
            // Without an id in server.json it is -1, which the game takes for a server that has nothing to say.
            if (value is { id: -1 }) value.id = 0;
            field = value;
        }
    }

    /// <summary>Whether this is a staging server: what players win here doesn't count on the live one.</summary>
    [JsonIgnore] public bool IsStaging => Build is { is_staging: 1, staging_url: null or "" };

    /// <summary>Whether a talent show and a league are held each week.</summary>
    public bool HoldsContests { get; init; } = true;

    /// <summary>Reads the options of the server in a folder. Throws a <see cref="JsonException"/> if their file can't be read.</summary>
    public static ServerOptions Of(string folder, string assets, GameSettings game)
    {
        string file = Path.Combine(folder, FileName);
        try
        {
            var options = File.Exists(file) ? Json.Read<ServerOptions>(File.ReadAllText(file)) ?? new() : new();
            return options with { Folder = folder, Assets = assets, Game = game };
        }
        catch (JsonException error)
        {
            throw new JsonException($"{file} can't be read: {error.Message}", error);
        }
    }
}

using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Server;

/// <summary>The options of a server, from server.json in its folder. Options that are missing in the file keep the values here.</summary>
public sealed record ServerOptions
{
    const string FileName = "server.json";

    [JsonIgnore] public string Folder { get; init; } = "";

    /// <summary>The folder with the game's tables and texts, which the server uses too.</summary>
    [JsonIgnore] public string Assets { get; init; } = "";
    [JsonIgnore] public GameSettings Game { get; init; } = new();

    /// <summary>
    /// The folder of the level files, if the level editor has started the server. Otherwise null, so that nobody can read or change levels.
    /// </summary>
    [JsonIgnore] public string? Levels { get; init; }

    /// <summary>
    /// Whether a game or the level editor has started the server for itself. Only then are requests from this machine trusted. On a public
    /// server, everybody behind a proxy may seem to be on this machine.
    /// </summary>
    [JsonIgnore] public bool IsOwn { get; init; }
    [JsonIgnore] public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Receives messages about the server's own errors, and about repairs of its file.</summary>
    [JsonIgnore] public Action<string> Report { get; init; } = static _ => { };

    /// <summary>How long a player who has sent many chat messages at once has to wait before each further message.</summary>
    [JsonIgnore] public TimeSpan ChatPause { get; init; } = TimeSpan.FromSeconds(1);

    /// <summary>The port that the server listens on. 0 for any free port.</summary>
    public int Port { get; init; } = 7070;

    /// <summary>
    /// The network address that the server listens on. By default, only this machine can reach the server. With "0.0.0.0", all other
    /// machines can too.
    /// </summary>
    public string Address { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>
    /// What the server tells games about their builds. Null for nothing. With is_force_update 1, games must be updated: all versions before the
    /// one in "android", or all if it names none.
    /// </summary>
    public ResponsePacket_GetBuildInfo? Build
    {
        get;
        init
        {
            // Without an id in server.json, the id is -1. The game would ignore a reply with this id.
            if (value is { id: -1 }) value.id = 0;
            field = value;
        }
    }

    /// <summary>Whether this is a staging server. What players win here doesn't count on the live server.</summary>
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

using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Server;

/// <summary>How a server is started. What its folder's server.json leaves out keeps the value here.</summary>
public sealed record ServerOptions
{
    const string FileName = "server.json";

    /// <summary>Its files lie here.</summary>
    [JsonIgnore] public string Folder { get; init; } = "";

    /// <summary>Whose settings and shipped tables it shares.</summary>
    [JsonIgnore] public string Assets { get; init; } = "";
    [JsonIgnore] public GameSettings Game { get; init; } = new();

    /// <summary>Where the level files lie, for the level editor alone: without it nobody reads or changes them.</summary>
    [JsonIgnore] public string? Levels { get; init; }

    /// <summary>A game or the level editor has started the server for itself. To one for many, everybody behind a proxy may look like this machine.</summary>
    [JsonIgnore] public bool IsOwn { get; init; }
    [JsonIgnore] public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Hears of requests that failed for a fault of the server's.</summary>
    [JsonIgnore] public Action<string> Report { get; init; } = static _ => { };

    /// <summary>Who has said a lot at once goes on no faster in the chat.</summary>
    [JsonIgnore] public TimeSpan ChatPause { get; init; } = TimeSpan.FromSeconds(1);

    /// <summary>0 for any free one.</summary>
    public int Port { get; init; } = 7070;

    /// <summary>Other machines reach it only where this says so, as "0.0.0.0" does.</summary>
    public string Address { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>What the game is told about builds; without it, nothing.</summary>
    public ResponsePacket_GetBuildInfo? Build
    {
        get;
        init
        {
            // The game takes a number left out for a server that has nothing to say.
            if (value is { id: -1 }) value.id = 0;
            field = value;
        }
    }

    /// <summary>What is won here stays here.</summary>
    [JsonIgnore] public bool IsStaging => Build is { is_staging: 1, staging_url: null or "" };

    /// <summary>Whether a talent show and a league are held each week.</summary>
    public bool HoldsContests { get; init; } = true;

    /// <summary>Throws a <see cref="JsonException"/> for a file that can't be read.</summary>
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

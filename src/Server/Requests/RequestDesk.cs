using System.Collections.Concurrent;
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;
using Velmorra.Server.Access;
using Velmorra.Server.Chat;
using Velmorra.Server.Storage;

namespace Velmorra.Server.Requests;

/// <summary>
/// Receives the games' requests, identifies the player, and lets a service answer. All changes of a request are one transaction. On most
/// paths, a refusal is a normal reply. A fault of the server is an HTTP error, after which the game tries again later.
/// </summary>
sealed class RequestDesk : IDisposable
{
    /// <summary>
    /// The maximum number of bytes in a request without a login, and in a player's request. A player's request can be large, because a
    /// record that the server has lost is sent as a whole.
    /// </summary>
    const int MostOfStrangers = 64 * 1024, Most = 1024 * 1024;

    /// <summary>How many tokens <see cref="known"/> holds at most.</summary>
    const int MostKnown = 100_000;

    readonly ServerOptions options;
    readonly Database database;
    readonly ChatRooms rooms;
    readonly Envelope envelope;
    readonly Routes routes = new();
    readonly Turns turns = new();

    /// <summary>
    /// The uids of players by their tokens. With them, a request can wait for its player's turn without using the database. The token is
    /// checked again when the request is answered.
    /// </summary>
    readonly ConcurrentDictionary<string, int> known = [];

    public RequestDesk(ServerOptions options, Database database, ChatRooms rooms, IEnumerable<Service> services)
    {
        (this.options, this.database, this.rooms) = (options, database, rooms);
        envelope = new(options.Game.packetPassword);
        foreach (var service in services) service.AddTo(routes);
    }

    /// <summary>Answers an HTTP request. Anything but a POST only checks whether the server is running, and gets an empty reply.</summary>
    public async Task Answer(HttpContext http)
    {
        if (!HttpMethods.IsPost(http.Request.Method)) return;
        string path = http.Request.Path.Value!.TrimStart('/');
        var route = routes.Find(path);
        object reply;
        try
        {
            if (route == null) throw new Refusal(Refusal.Unknown, $"No such path: {path}");
            object data = await Answer(route, http);
            reply = route.IsBare ? data : Reply(200, "", data);
        }
        catch (Refusal refusal)
        {
            if (route?.IsBare == true) http.Response.StatusCode = refusal.Code;
            reply = Reply(refusal.Code, refusal.Message, null);
        }
        catch (Exception error) when (error is not (OperationCanceledException or BadHttpRequestException))
        {
            options.Report($"{path}: {error}");
            http.Response.StatusCode = StatusCodes.Status500InternalServerError;
            return;
        }
        http.Response.ContentType = "application/json";
        await http.Response.Body.WriteAsync(Json.WriteBytes(reply, Json.Options));
    }

    public void Dispose() => turns.Dispose();

    /// <summary>
    /// Reads a request, waits for its turn and answers it. Reading comes first, so that a broken connection doesn't block the player's
    /// other requests. Only players with a valid token may send long requests.
    /// </summary>
    async Task<object> Answer(Routes.Route route, HttpContext http)
    {
        if (!route.NeedsLogin)
        {
            var packet = envelope.Open(await Envelope.Read(http.Request.Body, MostOfStrangers));
            if (Device(packet) is not { } device) return await Answer(route, packet, http);
            using var login = await turns.Take(device, http.RequestAborted);
            return await Answer(route, packet, http);
        }
        string token = Envelope.Token(http.Request) ?? "";
        if (!known.TryGetValue(token, out int player))
        {
            player = await database.Transact(() => FindPlayer(route, new(database, options.Clock, rooms), http));
            if (known.Count >= MostKnown) known.Clear();
            known[token] = player;
        }
        var sent = await Envelope.Read(http.Request.Body, Most);
        using var turn = await turns.Take(player, http.RequestAborted);
        return await Answer(route, envelope.Open(sent), http);
    }

    async Task<object> Answer(Routes.Route route, JsonElement packet, HttpContext http)
    {
        var call = new Call(database, options.Clock, rooms)
        {
            IsLocal = options.IsOwn && http.Connection.RemoteIpAddress is { } caller && IPAddress.IsLoopback(caller),
            Query = http.Request.Query,
            Address = $"{http.Request.Scheme}://{http.Request.Host}/",
        };
        var answer = route.Read(packet);
        return route.NeedsDatabase
            ? await database.Transact(() => answer(call with { Player = FindPlayer(route, call, http), Token = Envelope.Token(http.Request) }))
            : answer(call);
    }

    static string? Device(JsonElement packet) =>
        packet.ValueKind == JsonValueKind.Object && packet.TryGetProperty("device_id", out var device) && device.ValueKind == JsonValueKind.String
            ? device.GetString() : null;

    static int FindPlayer(Routes.Route route, Call call, HttpContext http)
    {
        if (!route.NeedsLogin) return 0;
        string? token = Envelope.Token(http.Request);
        int player = route.IsSigned ? SignedName.Read(call, token) : Sessions.Find(call, token);
        return player != 0 ? player : throw new Refusal(route.IsSigned ? Refusal.Stranger : Refusal.LoginNeeded, "Log in first");
    }

    static Dictionary<string, object?> Reply(int code, string msg, object? data) => new() { ["code"] = code, ["msg"] = msg, ["data"] = data };
}

using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;
using Velmorra.Server.Players;
using Velmorra.Server.Storage;

namespace Velmorra.Server.Requests;

/// <summary>
/// Opens the envelope, finds out who asks, and has the service answer within one transaction. A refusal is an answer like
/// any other; only what went wrong here is an HTTP error, after which the game asks again later.
/// </summary>
sealed class RequestDesk
{
    readonly ServerOptions options;
    readonly Database database;
    readonly AesEcb cipher;
    readonly Routes routes = new();

    public RequestDesk(ServerOptions options, Database database, IEnumerable<Service> services)
    {
        (this.options, this.database) = (options, database);
        cipher = new(Encoding.UTF8.GetBytes(options.Password[..16]));
        foreach (var service in services) service.AddTo(routes);
    }

    public async Task Answer(HttpContext http)
    {
        if (!HttpMethods.IsPost(http.Request.Method)) return;
        string path = http.Request.Path.Value!.TrimStart('/');
        object reply;
        try
        {
            var packet = await Open(http.Request);
            reply = new { code = 200, msg = "", data = Answer(path, packet, Token(http.Request)) };
        }
        catch (Refusal refusal)
        {
            reply = new { code = refusal.Code, msg = refusal.Message, data = (object?)null };
        }
        http.Response.ContentType = "application/json";
        await http.Response.Body.WriteAsync(Json.WriteBytes(reply, Json.OwnFirst));
    }

    object Answer(string path, JsonElement packet, string? token)
    {
        var call = new Call(database, options.Clock);
        bool needsLogin = routes.NeedsLogin(path);
        return database.Transact(() =>
        {
            if (needsLogin) call = call with { Player = Sessions.Find(call, token) };
            return routes.Answer(path, packet, call);
        });
    }

    static string? Token(HttpRequest request)
    {
        const string bearer = "Bearer ";
        string header = request.Headers.Authorization.ToString();
        return header.StartsWith(bearer, StringComparison.Ordinal) ? header[bearer.Length..] : null;
    }

    /// <summary>Most packets come as {"k": their encrypted text}.</summary>
    async Task<JsonElement> Open(HttpRequest request)
    {
        try
        {
            using var body = await JsonDocument.ParseAsync(request.Body);
            if (body.RootElement.ValueKind != JsonValueKind.Object || !body.RootElement.TryGetProperty("k", out var sealedText)) return body.RootElement.Clone();
            return Json.Read<JsonElement>(cipher.Decrypt(sealedText.GetBytesFromBase64()));
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or CryptographicException)
        {
            throw new Refusal(Refusal.Unreadable, "The body can't be read");
        }
    }
}

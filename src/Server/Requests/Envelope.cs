using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Requests;

/// <summary>The body of a request: a packet, or {"k": the same encrypted}.</summary>
sealed class Envelope(string password)
{
    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(password[..16]));

    public async Task<JsonElement> Open(Stream body)
    {
        try
        {
            using var packet = await JsonDocument.ParseAsync(body);
            return packet.RootElement is { ValueKind: JsonValueKind.Object } root && root.TryGetProperty("k", out var text)
                ? Json.Read<JsonElement>(cipher.Decrypt(text.GetBytesFromBase64()))
                : packet.RootElement.Clone();
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or CryptographicException)
        {
            throw new Refusal(Refusal.Unreadable, "The body can't be read");
        }
    }

    public static string? Token(HttpRequest request)
    {
        const string bearer = "Bearer ";
        string header = request.Headers.Authorization.ToString();
        return header.StartsWith(bearer, StringComparison.Ordinal) ? header[bearer.Length..] : null;
    }
}

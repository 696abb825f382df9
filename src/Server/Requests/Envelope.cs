using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Requests;

/// <summary>The body of a request: a packet, or {"k": the same encrypted}.</summary>
sealed class Envelope(string password)
{
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(password[..16]));

    public async Task<JsonElement> Open(Stream body)
    {
        try
        {
            using var packet = await JsonDocument.ParseAsync(body, strict);
            if (packet.RootElement is not { ValueKind: JsonValueKind.Object } root || !root.TryGetProperty("k", out var text)) return packet.RootElement.Clone();
            using var content = JsonDocument.Parse(cipher.Decrypt(text.GetBytesFromBase64()), strict);
            return content.RootElement.Clone();
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or CryptographicException)
        {
            throw new Refusal(Refusal.Unreadable, "The body can't be read");
        }
        catch (BadHttpRequestException error) when (error.StatusCode == Refusal.TooLarge)
        {
            throw new Refusal(Refusal.TooLarge, "No game sends that much");
        }
    }

    public static string? Token(HttpRequest request)
    {
        const string bearer = "Bearer ";
        string header = request.Headers.Authorization.ToString();
        return header.StartsWith(bearer, StringComparison.Ordinal) ? header[bearer.Length..] : null;
    }
}

using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Unicode;
using Microsoft.AspNetCore.Http;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Requests;

/// <summary>The body of a request: a packet, or {"k": the encrypted packet}.</summary>
sealed class Envelope(string password)
{
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(password[..16]));

    public JsonElement Open(ReadOnlyMemory<byte> sent)
    {
        try
        {
            using var packet = Parse(sent);
            if (packet.RootElement is not { ValueKind: JsonValueKind.Object } root || !root.TryGetProperty("k", out var text))
                return packet.RootElement.Clone();
            using var content = Parse(cipher.Decrypt(text.GetBytesFromBase64()));
            return content.RootElement.Clone();
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or CryptographicException)
        {
            throw new Refusal(Refusal.Unreadable, "The body can't be read");
        }
    }

    /// <summary>Reads JSON. Refuses text with half a character, like "\ud800", which would cause errors later.</summary>
    static JsonDocument Parse(ReadOnlyMemory<byte> text)
    {
        if (!Utf8.IsValid(text.Span)) throw new FormatException("No text");
        var reader = new Utf8JsonReader(text.Span);
        while (reader.Read())
            if (reader.ValueIsEscaped) reader.GetString();
        return JsonDocument.Parse(text, strict);
    }

    /// <summary>
    /// Reads the body of a request. Even a body that is too long is read to its end, because the game gets the refusal only after it has
    /// sent everything.
    /// </summary>
    /// <param name="body">The bytes as they come in.</param>
    /// <param name="most">The most bytes that are accepted.</param>
    public static async Task<ReadOnlyMemory<byte>> Read(Stream body, int most)
    {
        var text = new MemoryStream();
        byte[] part = new byte[4096];
        while (await body.ReadAsync(part) is > 0 and var length)
            if (text.Length <= most) text.Write(part, 0, length);
        return text.Length <= most ? text.GetBuffer().AsMemory(0, (int)text.Length) : throw new Refusal(Refusal.TooLarge, "No game sends that much");
    }

    public static string? Token(HttpRequest request)
    {
        const string bearer = "Bearer ";
        string header = request.Headers.Authorization.ToString();
        return header.StartsWith(bearer, StringComparison.Ordinal) ? header[bearer.Length..] : null;
    }
}

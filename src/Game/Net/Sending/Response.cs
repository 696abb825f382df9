using System.Text.Json;

namespace Velmorra.Net;

/// <summary>The envelope of every reply.</summary>
public sealed class Response
{
    public const int Success = 200;

    /// <summary>What is asked for is somebody else's.</summary>
    public const int NotAllowed = 403;

    /// <summary>The server doesn't know who asks, or another device has changed the record since the login.</summary>
    public const int LoginNeeded = 401, Outdated = 409;

    public int code;
    public string? msg;
    public JsonElement data;
}

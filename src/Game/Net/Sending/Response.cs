using System.Text.Json;

namespace Velmorra.Net;

/// <summary>The envelope of every reply.</summary>
public sealed class Response
{
    public const int Success = 200;

    /// <summary>The player has no right to what the request asks for.</summary>
    public const int NotAllowed = 403;

    /// <summary>
    /// The game has to log in again: the server doesn't know the session, or its record isn't the one that the game has changed.
    /// </summary>
    public const int LoginNeeded = 401, Outdated = 409;

    public int code;
    public string? msg;
    public JsonElement data;
}

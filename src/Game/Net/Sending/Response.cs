using System.Text.Json;

namespace Velmorra.Net;

/// <summary>The envelope of every reply.</summary>
public sealed class Response
{
    public const int Success = 200;

    public int code;
    public string? msg;
    public JsonElement data;
}

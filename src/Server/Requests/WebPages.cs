using Microsoft.AspNetCore.Http;

namespace Velmorra.Server.Requests;

/// <summary>
/// Keeps web pages away from a server that the game or the level editor has started for itself. Without this, a web page in the player's
/// browser could send requests to that server.
/// </summary>
static class WebPages
{
    /// <summary>
    /// Refuses requests that come from a web page. Browsers name the page's origin in such a request, or use the page's own host name.
    /// </summary>
    public static async Task KeepOut(HttpContext http, RequestDelegate next)
    {
        if (http.Request is { Headers.Origin.Count: 0, Host.Host: "127.0.0.1" or "[::1]" or "localhost" }) await next(http);
        else http.Response.StatusCode = StatusCodes.Status403Forbidden;
    }
}

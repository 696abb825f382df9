using Microsoft.AspNetCore.Http;

namespace Velmorra.Server.Requests;

/// <summary>
/// Keeps web pages away from the server. A page in a browser can reach any server on this machine, even by the page's own host
/// name, if that name leads to this machine.
/// </summary>
static class WebPages
{
    /// <summary>
    /// Refuses requests that come from a web page: browsers name the page's origin, or call the
    /// server by the page's host name.
    /// </summary>
    public static async Task KeepOut(HttpContext http, RequestDelegate next)
    {
        if (http.Request is { Headers.Origin.Count: 0, Host.Host: "127.0.0.1" or "[::1]" or "localhost" }) await next(http);
        else http.Response.StatusCode = StatusCodes.Status403Forbidden;
    }
}

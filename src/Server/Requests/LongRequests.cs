using Microsoft.AspNetCore.Http;

namespace Velmorra.Server.Requests;

/// <summary>
/// Reads only a few long requests of each player at once, while the player's other long requests wait. A long request stays in memory until
/// its turn, and may contain a player's whole record.
/// </summary>
sealed class LongRequests(RequestDesk desk) : IDisposable
{
    /// <summary>A request with more bytes than this, or with an unknown number, is long.</summary>
    const int Long = 64 * 1024;

    /// <summary>
    /// How many long requests of a player are read at once. Some of them may come over broken connections, which the server notices late.
    /// </summary>
    const int AtOnce = 10;

    readonly Turns turns = new(AtOnce);

    public async Task Answer(HttpContext http)
    {
        bool isLong = http.Request.ContentLength is null or > Long;
        using var turn = isLong && Envelope.Token(http.Request) is { } token ? await turns.Take(token, http.RequestAborted) : null;
        await desk.Answer(http);
    }

    public void Dispose()
    {
        turns.Dispose();
        desk.Dispose();
    }
}

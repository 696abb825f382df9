using Microsoft.AspNetCore.Http;

namespace Velmorra.Server.Requests;

/// <summary>All of a request is in memory before its turn comes. Of those that may hold a whole record, only a few of one player are.</summary>
sealed class LongRequests(RequestDesk desk) : IDisposable
{
    /// <summary>Bytes.</summary>
    const int Long = 64 * 1024;

    /// <summary>Lines may break in the middle of some, which the server notices late.</summary>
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

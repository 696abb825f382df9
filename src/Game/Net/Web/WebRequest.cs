using System.Net.Sockets;
using System.Text;
using Velmorra.Engine.Graphics;

namespace Velmorra.Network;

/// <summary>Sends single web requests, without retries. The caller handles failures.</summary>
public static class WebRequest
{
    /// <summary>Uses no proxy, even if the environment names one: it would also get requests to a server on this device.</summary>
    static readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>Posts JSON. An empty text is sent as an empty object. Headers without a name or a value are left out.</summary>
    public static async Task<ResponsePost> Post(string url, string? json, IReadOnlyDictionary<string, string?>? customHeader = null, TimeSpan? patience = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, url)
        {
            Content = new StringContent(string.IsNullOrEmpty(json) ? "{}" : json, Encoding.UTF8, "application/json"),
        };
        foreach (var (name, value) in customHeader ?? new Dictionary<string, string?>())
            if (!string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(value)) request.Headers.TryAddWithoutValidation(name, value);
        var (reply, body) = await Task.Run(() => Send(request, patience));
        return new() { Success = reply.Success, ResponseCode = reply.ResponseCode, Text = Encoding.UTF8.GetString(body) };
    }

    public static async Task<ResponseGet> Get(string url)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        var (reply, body) = await Task.Run(() => Send(request, patience: null));
        return new() { Success = reply.Success, ResponseCode = reply.ResponseCode, Data = reply.Success ? body : null };
    }

    /// <summary>Sends a request and returns the reply, even if the server refused the request.</summary>
    static async Task<(Response Reply, byte[] Body)> Send(HttpRequestMessage request, TimeSpan? patience)
    {
        using var end = new CancellationTokenSource(patience ?? Timeout.InfiniteTimeSpan);
        try
        {
            using var reply = await client.SendAsync(request, end.Token);
            return (new() { Success = reply.IsSuccessStatusCode, ResponseCode = (long)reply.StatusCode }, await reply.Content.ReadAsByteArrayAsync(end.Token));
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException or SocketException)
        {
            return (new(), []);
        }
    }

    // Nothing in the game calls this yet.

    /// <summary>Downloads a picture. Anything else counts as a failure.</summary>
    public static async Task<ResponseGetTexture> GetTexture(string url)
    {
        var reply = await Get(url);
        var picture = reply.Data == null ? null : PixelPicture.Read(reply.Data);
        return new() { Success = picture != null, ResponseCode = reply.ResponseCode, Texture = picture?.Page };
    }
}

using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Posts requests to the server, and repeats each a few times at most until an answer comes.</summary>
public static class Transport
{
    /// <summary>Uses no proxy, even if the environment names one: it would also get requests to a server on this device.</summary>
    static readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(NetworkManager.defaultTimeout) };

    static CancellationTokenSource life = new();

    static Transport() => GameLoop.OnReset(Reset);

    static int running;

    /// <summary>Called when the program ends. Gives requests that are under way a moment to finish.</summary>
    public static void Settle(TimeSpan atMost) => SpinWait.SpinUntil(static () => Volatile.Read(ref running) == 0, atMost);

    public static AuthenticationHeaderValue? Authorization { get; set; }

    /// <summary>Posts a body and returns the text of the reply. Null if no reply came, or one with an HTTP error.</summary>
    /// <param name="address">The full address, with the path.</param>
    /// <param name="body">JSON, or what <paramref name="type"/> says.</param>
    /// <param name="patience">The time for all tries together; null if there is no limit.</param>
    public static async Task<string?> Post(string address, string body, TimeSpan? patience = null, string type = "application/json")
    {
        var game = life.Token;
        using var end = CancellationTokenSource.CreateLinkedTokenSource(game);
        end.CancelAfter(patience ?? Timeout.InfiniteTimeSpan);
        try { return await PostUntilHeard(address, body, type, end.Token); }
        catch (OperationCanceledException) when (!game.IsCancellationRequested) { return null; }
    }

    static async Task<string?> PostUntilHeard(string address, string body, string type, CancellationToken end)
    {
        // Another player may log in between two tries.
        var sender = Authorization;
        for (int tries = 0; ; tries++)
        {
            try
            {
                return await TryPost(address, body, type, sender, end);
            }
            // A connection that is reset as soon as it stands brings a bare SocketException.
            catch (Exception error) when (error is HttpRequestException or IOException or SocketException
                || error is OperationCanceledException && !end.IsCancellationRequested)
            {
                if (tries == NetworkManager.defaultReties) return null;
                await Async.RealSeconds(NetworkManager.defaultSecondDelay, end);
            }
            catch (Exception error) when (error is InvalidOperationException or UriFormatException or NotSupportedException)
            {
                Log.Error($"{address} is no address of a server: {error.Message}");
                return null;
            }
        }
    }

    static Task<string?> TryPost(string address, string body, string type, AuthenticationHeaderValue? authorization, CancellationToken end)
    {
        Interlocked.Increment(ref running);
        return Task.Run(async () =>
        {
            try { return await Exchange(address, body, type, authorization, end); }
            finally { Interlocked.Decrement(ref running); }
        });
    }

    static async Task<string?> Exchange(string address, string body, string type, AuthenticationHeaderValue? authorization, CancellationToken end)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(body, Encoding.UTF8, type) };
        request.Headers.Authorization = authorization;
        using var reply = await client.SendAsync(request, end);
        return reply.IsSuccessStatusCode ? await reply.Content.ReadAsStringAsync(end) : null;
    }

    /// <summary>Cancels all requests: the game that sent them is over.</summary>
    static void Reset()
    {
        life.Cancel();
        life = new();
        Authorization = null;
    }
}

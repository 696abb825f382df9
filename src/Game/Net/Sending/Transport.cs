using System.Net.Http.Headers;
using System.Text;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Posts a body until somebody answers, a few times at most.</summary>
public static class Transport
{
    /// <summary>Without a proxy: one that the environment names would get requests to this very machine too.</summary>
    static readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(NetworkManager.defaultTimeout) };

    static CancellationTokenSource life = new();

    static Transport() => GameLoop.OnReset(Reset);

    static int running;

    /// <summary>At the end of the program: gives what was just sent a moment to arrive.</summary>
    public static void Settle(TimeSpan atMost) => SpinWait.SpinUntil(static () => Volatile.Read(ref running) == 0, atMost);

    public static AuthenticationHeaderValue? Authorization { get; set; }

    /// <summary>The text of the reply, or null: nobody answered, or with an error.</summary>
    public static async Task<string?> Post(string address, string body)
    {
        var game = life.Token;
        for (int tries = 0; ; tries++)
        {
            try
            {
                return await TryPost(address, body, Authorization, game);
            }
            catch (Exception error) when (error is HttpRequestException or IOException || error is OperationCanceledException && !game.IsCancellationRequested)
            {
                if (tries == NetworkManager.defaultReties) return null;
                await Async.RealSeconds(NetworkManager.defaultSecondDelay, game);
            }
            catch (Exception error) when (error is InvalidOperationException or UriFormatException or NotSupportedException)
            {
                Log.Error($"{address} is no address of a server: {error.Message}");
                return null;
            }
        }
    }

    static Task<string?> TryPost(string address, string body, AuthenticationHeaderValue? authorization, CancellationToken game)
    {
        Interlocked.Increment(ref running);
        return Task.Run(async () =>
        {
            try { return await Exchange(address, body, authorization, game); }
            finally { Interlocked.Decrement(ref running); }
        });
    }

    static async Task<string?> Exchange(string address, string body, AuthenticationHeaderValue? authorization, CancellationToken game)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(body, Encoding.UTF8, "application/json") };
        request.Headers.Authorization = authorization;
        using var reply = await client.SendAsync(request, game);
        return reply.IsSuccessStatusCode ? await reply.Content.ReadAsStringAsync(game) : null;
    }

    /// <summary>Answers to a game that is over reach nobody.</summary>
    static void Reset()
    {
        life.Cancel();
        life = new();
        Authorization = null;
    }
}

using System.Collections.Concurrent;
using System.Net;
using System.Text;

namespace Velmorra.Tests.Net;

/// <summary>
/// A connection between the game and its server. While it is bad, requests and replies are late, lost, or refused.
/// </summary>
sealed class BadLine : IDisposable
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    readonly ConcurrentDictionary<string, ConcurrentQueue<Task>> late = [];
    readonly HttpListener listener;
    readonly Uri server;

    public BadLine(Uri server)
    {
        this.server = server;
        listener = FreePort.Listen(out var address);
        Address = address;
        _ = Serve();
    }

    public Uri Address { get; }
    public bool IsBad { get; set; }

    /// <summary>What the next logins get in place of the server's reply.</summary>
    public Queue<string> Logins { get; } = [];

    /// <summary>Each of the next replies to a save waits for one of these tasks. Later replies aren't held back.</summary>
    public ConcurrentQueue<Task> Saves => Late("user/save");

    /// <summary>The same for replies to the report of a level's end.</summary>
    public ConcurrentQueue<Task> Reports => Late("game/gameEnd");

    /// <summary>The same for replies to any path.</summary>
    public ConcurrentQueue<Task> Late(string path) => late.GetOrAdd("/" + path, static _ => []);

    async Task Serve()
    {
        while (listener.IsListening) _ = Pass(await listener.GetContextAsync());
    }

    async Task Pass(HttpListenerContext call)
    {
        int fault = IsBad ? Random.Shared.Next(5) : 0;
        if (fault == 1) await Task.Delay(Random.Shared.Next(300));
        byte[] answer = """{"code":500,"msg":"not now","data":null}"""u8.ToArray();
        if (call.Request.Url!.AbsolutePath == "/user/login" && Logins.TryDequeue(out string? told)) answer = Encoding.UTF8.GetBytes(told);
        else if (fault < 3)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server, call.Request.RawUrl))
            {
                Content = new StreamContent(call.Request.InputStream),
            };
            request.Headers.TryAddWithoutValidation("Authorization", call.Request.Headers["Authorization"]);
            using var reply = await http.SendAsync(request);
            answer = await reply.Content.ReadAsByteArrayAsync();
        }
        if (late.TryGetValue(call.Request.Url!.AbsolutePath, out var arrivals) && arrivals.TryDequeue(out var arrival)) await arrival;
        // The server has the request, but its reply is lost (2), or the request itself is lost (3).
        if (fault is 2 or 3) call.Response.Abort();
        else call.Response.Close(answer, willBlock: false);
    }

    public void Dispose() => listener.Close();
}

using System.Net;
using System.Text;

namespace Velmorra.Tests.Net;

/// <summary>A server that says the same to everybody, except on the paths that are given another answer. Without an answer it keeps silent.</summary>
sealed class Answering : IDisposable
{
    readonly HttpListener listener;

    public Answering(int status, string? body)
    {
        (listener, Address) = Open();
        _ = Serve(status, body);
    }

    public string Address { get; }
    public Dictionary<string, string> Except { get; init; } = [];
    public List<(string Path, string Body, string? Authorization)> Asked { get; } = [];

    static (HttpListener Listener, string Address) Open()
    {
        while (true)
        {
            string address = $"http://127.0.0.1:{Random.Shared.Next(20000, 30000)}/";
            var listener = new HttpListener { Prefixes = { address } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException)
            {
                // Another program has this port.
            }
        }
    }

    async Task Serve(int status, string? body)
    {
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            string path = call.Request.Url!.AbsolutePath;
            using var reader = new StreamReader(call.Request.InputStream);
            Asked.Add((path, await reader.ReadToEndAsync(), call.Request.Headers["Authorization"]));
            if ((Except.GetValueOrDefault(path) ?? body) is not { } answer) continue;
            call.Response.StatusCode = status;
            call.Response.OutputStream.Write(Encoding.UTF8.GetBytes(answer));
            call.Response.Close();
        }
    }

    public void Dispose() => listener.Close();
}

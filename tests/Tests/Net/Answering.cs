using System.Net;
using System.Text;

namespace Velmorra.Tests.Net;

/// <summary>
/// A server that gives every request the same reply, except for the paths listed in Except. If there is no reply to give, it never
/// answers.
/// </summary>
sealed class Answering : IDisposable
{
    readonly HttpListener listener;

    public Answering(int status, string? body)
    {
        listener = FreePort.Listen(out var address);
        Address = address.ToString();
        _ = Serve(status, body);
    }

    public string Address { get; }
    public Dictionary<string, string> Except { get; init; } = [];
    public List<(string Path, string Body, string? Authorization)> Asked { get; } = [];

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

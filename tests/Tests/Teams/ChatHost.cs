/*
 * Accepts one web socket on a free local port, keeps the text frames that arrive and sends what a
 * test passes to Say. Serve runs in the background from the constructor on and fills the list
 * under a lock, from which Heard hands out copies.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Velmorra.Tests.Net;

namespace Velmorra.Tests.Teams;

/// <summary>Stands in for a chat server of another make, which sends only what a test lets it send.</summary>
sealed class ChatHost : IDisposable
{
    readonly HttpListener listener;
    readonly Lock one = new();
    readonly List<JsonNode> heard = [];
    /// <summary>
    /// Null until the game has connected, so a test must wait for HasLine or a first heard frame
    /// before it calls Say.
    /// </summary>
    WebSocket? line;

    public ChatHost()
    {
        listener = FreePort.Listen(out var address);
        Address = $"ws://127.0.0.1:{address.Port}/";
        _ = Serve();
    }

    public string Address { get; }

    public bool HasLine => line != null;

    /// <summary>The frames that the game has sent.</summary>
    public JsonNode[] Heard { get { lock (one) return [.. heard]; } }

    /// <summary>
    /// Blocks until the frame is sent, which keeps several frames in the order of the calls.
    /// </summary>
    public void Say(string frame) => line!.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default).Wait();

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        try
        {
            line = (await (await listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
            byte[] buffer = new byte[4096];
            while (await line.ReceiveAsync(buffer, default) is { MessageType: WebSocketMessageType.Text } part)
                lock (one) heard.Add(JsonNode.Parse(buffer.AsSpan(0, part.Count))!);
        }
        catch (Exception error) when (error is WebSocketException or HttpListenerException or ObjectDisposedException) { }
    }
}

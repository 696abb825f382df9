using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>A player's end of the team chat. Keeps what it hears, as the game does.</summary>
sealed class ChatClient(TeamClient player, int team) : IAsyncDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    ClientWebSocket socket = new();
    Task listening = Task.CompletedTask;

    /// <summary>All messages, by their times.</summary>
    public SortedDictionary<long, JsonNode> Heard { get; } = [];

    /// <summary>Messages that were sent while the client was connected, and refusals, in the order of their arrival.</summary>
    public List<JsonNode> Live { get; } = [];

    public IEnumerable<string> Texts
    {
        get { lock (Heard) return [.. Heard.Values.Where(static row => (int)row["message_type"]! == 1).Select(static row => (string)row["message"]!)]; }
    }

    public static async Task<ChatClient> Enter(TeamClient player, int team)
    {
        var client = new ChatClient(player, team);
        await client.Connect();
        return client;
    }

    public static async Task<ClientWebSocket> Dial(TeamClient player, int team)
    {
        var line = new ClientWebSocket();
        line.Options.Proxy = null;
        line.Options.SetRequestHeader("Authorization", $"Bearer {player.TeamToken}");
        line.Options.SetRequestHeader("channel", $"{team}");
        await line.ConnectAsync(new($"ws{player.Address["http".Length..]}chat"), default);
        return line;
    }

    /// <summary>Connects, and reads the old messages back to the last one that is known.</summary>
    public async Task Connect()
    {
        await listening;
        socket = await Dial(player, team);
        long known = Heard.Keys.LastOrDefault();
        await Send(new() { ["action"] = "enter" });
        var page = (await Receive(socket))?["history"];
        while (Keep(page?["items"]) is { } oldest && oldest > known && (bool?)page!["isLastPage"] != true)
        {
            await Send(new() { ["action"] = "history", ["lastItemTime"] = oldest });
            while ((string)(page = (await Receive(socket))!)["action"]! != "history") Hear(page);
        }
        listening = Listen(socket);
    }

    public void Cut() => socket.Abort();

    public Task Say(string text) => Broadcast(1, text, []);

    /// <param name="extra">
    /// The data that a message of this type has beside its text. The sender in the message is wrong on purpose, and the server must
    /// not believe it.
    /// </param>
    public Task Broadcast(int type, string text, JsonObject extra) =>
        Send(new()
        {
            ["action"] = "broadcast", ["message_type"] = type, ["channel_id"] = "1",
            ["uid"] = 1, ["name"] = "Somebody", ["message"] = text, ["extra_param"] = extra,
        });

    public Task Send(JsonObject frame) => socket.SendAsync(Encoding.UTF8.GetBytes(frame.ToJsonString()), WebSocketMessageType.Text, true, default);

    /// <summary>Waits for the first live frame that fits.</summary>
    public async Task<JsonNode> Wait(Func<JsonNode, bool> fits)
    {
        JsonNode? found = null;
        await Until(() =>
        {
            lock (Heard) return (found = Live.Find(frame => fits(frame))) != null;
        });
        return found!;
    }

    /// <summary>Waits until the server closes the connection, and returns the reason that it gives.</summary>
    public async Task<WebSocketCloseStatus?> Closed()
    {
        await listening.WaitAsync(patience);
        return socket.CloseStatus;
    }

    public static async Task Until(Func<bool> holds)
    {
        for (var end = DateTime.UtcNow + patience; !holds(); await Task.Delay(10)) Assert.True(DateTime.UtcNow < end, "It doesn't come");
    }

    public async ValueTask DisposeAsync()
    {
        Cut();
        await listening;
        socket.Dispose();
    }

    async Task Listen(ClientWebSocket line)
    {
        try
        {
            while (await Receive(line) is { } frame) Hear(frame);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException) { }
    }

    void Hear(JsonNode frame)
    {
        lock (Heard)
        {
            Live.Add(frame);
            if ((string)frame["action"]! == "received") Heard[(long)frame["timestamp"]!] = frame;
        }
    }

    /// <summary>Keeps old messages. Returns the time of the oldest one, or null if there are none.</summary>
    long? Keep(JsonNode? items)
    {
        lock (Heard)
            foreach (var item in items?.AsArray() ?? []) Heard[(long)item!["timestamp"]!] = item;
        return (long?)items?.AsArray().LastOrDefault()?["timestamp"];
    }

    static async Task<JsonNode?> Receive(ClientWebSocket line)
    {
        byte[] buffer = new byte[64 * 1024];
        int length = 0;
        while (true)
        {
            var part = await line.ReceiveAsync(buffer.AsMemory(length), default);
            length += part.Count;
            if (part.MessageType == WebSocketMessageType.Close)
            {
                await line.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
                return null;
            }
            if (part.EndOfMessage) return JsonNode.Parse(buffer.AsSpan(0, length));
        }
    }
}

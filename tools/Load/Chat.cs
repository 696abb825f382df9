/*
 * Keeps one player's WebSocket line to the team chat and measures its replies. Enter connects,
 * reads the first reply itself and then starts Listen, which does all further reading. Say leaves
 * a task source in heard, sends its text and waits until Hear completes that source with the
 * server's time. There is room for only one waiting text, so calls of Say must not overlap.
 * DisposeAsync ends the listening before it frees the line.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Velmorra.Load;

/// <summary>A player's connection to the chat of the team.</summary>
sealed class Chat(ClientWebSocket line, int uid, Answers answers) : IAsyncDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    readonly Lock one = new();
    /// <summary>
    /// The source of the text that Say waits for. It is written by Say and completed by the
    /// listening loop, both under the lock.
    /// </summary>
    TaskCompletionSource<long>? heard;
    Task listening = Task.CompletedTask;

    public static async Task<Chat> Enter(string server, string word, int team, int uid, Answers answers)
    {
        var line = new ClientWebSocket();
        line.Options.Proxy = null;
        line.Options.SetRequestHeader("Authorization", $"Bearer {word}");
        line.Options.SetRequestHeader("channel", $"{team}");
        await line.ConnectAsync(new($"ws{server["http".Length..]}chat"), default);
        var chat = new Chat(line, uid, answers);
        long start = Stopwatch.GetTimestamp();
        await chat.Send(new() { ["action"] = "enter" });
        // Read here, before Listen starts, because a WebSocket allows only one receive at a time.
        int size = (await chat.Receive()).Length;
        answers.Add("chat: enter", start, size);
        chat.listening = chat.Listen();
        return chat;
    }

    /// <summary>Sends a message to the team. Returns the server's time of it, or null if the server didn't send it back.</summary>
    public async Task<long?> Say(string text)
    {
        long start = Stopwatch.GetTimestamp();
        // Continuations run elsewhere, so completing the source doesn't run the code after the
        // wait inside Hear, under its lock.
        var own = new TaskCompletionSource<long>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Set before sending, since the text can come back before Send has finished.
        lock (one) heard = own;
        await Send(new() { ["action"] = "broadcast", ["message_type"] = 1, ["message"] = text });
        // The wait also ends when the line closes or after 20 seconds. Both give null and leave no
        // measurement.
        if (await Task.WhenAny(own.Task, listening, Task.Delay(patience)) != own.Task) return null;
        // A size of 0 never raises the largest size kept for this path.
        answers.Add("chat: text", start, 0);
        return await own.Task;
    }

    public Task AskForLives() => Send(new() { ["action"] = "broadcast", ["message_type"] = 100, ["message"] = "" });

    public async ValueTask DisposeAsync()
    {
        // The abort makes the pending receive fail, which ends Listen. Without it the next line
        // would wait for as long as the server keeps the line open.
        line.Abort();
        await listening;
        line.Dispose();
    }

    /// <summary>
    /// A closed or aborted line is the normal end and is swallowed. Any other error, such as a
    /// frame that isn't JSON, stays in the task and surfaces when DisposeAsync awaits it.
    /// </summary>
    async Task Listen()
    {
        try
        {
            while (line.State == WebSocketState.Open) Hear(JsonNode.Parse(await Receive())!);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException) { }
    }

    void Hear(JsonNode frame)
    {
        // The server's frames also carry other players' messages and other types, such as the 100
        // of AskForLives. Only this player's own text, type 1, may answer Say.
        if ((string?)frame["action"] != "received" || (int)frame["uid"]! != uid || (int)frame["message_type"]! != 1) return;
        lock (one) heard?.TrySetResult((long)frame["timestamp"]!);
    }

    Task Send(JsonObject frame) => line.SendAsync(Encoding.UTF8.GetBytes(frame.ToJsonString()), WebSocketMessageType.Text, true, default);

    /// <summary>
    /// Joins the parts of one message until its end is marked. A message of 40,000 bytes takes at
    /// least three reads of the 16,384-byte buffer.
    /// </summary>
    async Task<byte[]> Receive()
    {
        using var frame = new MemoryStream();
        byte[] buffer = new byte[16 * 1024];
        while (true)
        {
            var part = await line.ReceiveAsync(buffer, default);
            // Listen takes this exception as the end of the line, while during Enter it reaches
            // the caller.
            if (part.MessageType == WebSocketMessageType.Close) throw new OperationCanceledException("The server has closed the line");
            frame.Write(buffer, 0, part.Count);
            if (part.EndOfMessage) return frame.ToArray();
        }
    }
}

using System.Net.WebSockets;
using System.Threading.Channels;

namespace Velmorra.Server.Chat;

/// <summary>A player's connection to the chat of a team.</summary>
sealed class ChatLine(WebSocket socket, int player, int team)
{
    const int LongestFrame = 4 * 1024, LongestBacklog = 1000;

    /// <summary>How long a closing connection may take to send the queued frames, and to be closed by the game too.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(0.5);

    readonly Channel<byte[]> backlog = Channel.CreateBounded<byte[]>(LongestBacklog);
    readonly CancellationTokenSource end = new();
    WebSocketCloseStatus? reason;

    public int Player => player;
    public int Team => team;
    public bool HasEntered { get; set; }

    /// <summary>Cancelled soon after the connection is closed.</summary>
    public CancellationToken End => end.Token;

    /// <summary>
    /// Queues a frame for the game. A game that reads too slowly is disconnected, and gets the missed messages when it reconnects.
    /// </summary>
    public void Send(byte[] frame)
    {
        if (!backlog.Writer.TryWrite(frame)) Close(WebSocketCloseStatus.PolicyViolation);
    }

    /// <summary>
    /// Closes the connection after the queued frames are sent, or after a short time if they can't be sent. If this is called twice, the
    /// first reason counts.
    /// </summary>
    public void Close(WebSocketCloseStatus why)
    {
        reason ??= why;
        if (backlog.Writer.TryComplete()) end.CancelAfter(patience);
    }

    /// <summary>
    /// Sends the queued frames, and passes each received frame to the callback. Ends when the connection is closed or breaks.
    /// </summary>
    public async Task Run(Func<ReadOnlyMemory<byte>, Task> answer)
    {
        var sending = SendAll();
        try
        {
            byte[] buffer = new byte[LongestFrame];
            while (await Receive(buffer) is { } length) await answer(buffer.AsMemory(0, length));
        }
        catch (Exception error) when (IsBroken(error)) { }
        Close(WebSocketCloseStatus.NormalClosure);
        await sending;
    }

    async Task SendAll()
    {
        try
        {
            await foreach (byte[] frame in backlog.Reader.ReadAllAsync()) await socket.SendAsync(frame, WebSocketMessageType.Text, true, end.Token);
            await socket.CloseOutputAsync(reason!.Value, null, end.Token);
        }
        catch (Exception error) when (IsBroken(error)) { }
    }

    /// <summary>
    /// Reads a frame into the buffer and returns its length. Null if the game closes the
    /// connection, or the frame is too long.
    /// </summary>
    async Task<int?> Receive(Memory<byte> buffer)
    {
        int length = 0;
        while (length < buffer.Length)
        {
            var part = await socket.ReceiveAsync(buffer[length..], end.Token);
            length += part.Count;
            if (part.MessageType == WebSocketMessageType.Close) return null;
            if (part.EndOfMessage) return length;
        }
        Close(WebSocketCloseStatus.MessageTooBig);
        return null;
    }

    static bool IsBroken(Exception error) => error is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException;
}

/*
 * Keeps at most one current websocket to a team's chat and passes its frames to Hear. Connect
 * prepares a socket and starts Run, which connects, calls Open and then loops over Receive until
 * the line closes or breaks. The field _webSocket marks the current line: Close or the end of Run
 * clears it, and a Run whose line is no longer current raises none of the chat's events. Outgoing
 * frames are chained through the task in sending, so they leave one at a time.
 */
using System.Buffers;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using Velmorra.Engine;

namespace Velmorra.Chat.Feature;

/// <summary>The connection to the chat's server. It uses a new websocket each time it opens.</summary>
public sealed partial class ChatImpl : IChat
{
    /// <summary>How long the server may take to accept a connection, or to answer a ping.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly string channel;
    string nickname;
    ClientWebSocket? _webSocket;
    /// <summary>
    /// The tail of the queue of sends. A broken connection makes a send return false instead of
    /// throwing, so the sends behind it still get their turn.
    /// </summary>
    Task sending = Task.CompletedTask;

    internal ChatImpl(string nickname, string channel) => (this.nickname, this.channel) = (nickname, channel);

    public event Action? OnOpen, OnEnter;
    public event Action<ReceiveMessage>? OnMessage;

    /// <summary>Raised when a member enters the chat, if the server reports this.</summary>
    public event Action<ReceiveConnected>? OnNewUserConnected;
    public event Action<string>? OnSocketError;
    public event Action<ReceiveError>? OnError;
    public event Action<bool>? OnClose;
    public event Action<ReceiveHistory>? OnHistory;

    public bool isInitCreateChat { get; set; }
    public string Channel => channel;

    /// <summary>
    /// No socket counts as CLOSED, and a new one that hasn't started to connect as CONNECTING. The
    /// remaining states, in which one side has begun to close, become CLOSING.
    /// </summary>
    public EnumChatSocketState SocketState => _webSocket?.State switch
    {
        null or WebSocketState.Closed or WebSocketState.Aborted => EnumChatSocketState.CLOSED,
        WebSocketState.None or WebSocketState.Connecting => EnumChatSocketState.CONNECTING,
        WebSocketState.Open => EnumChatSocketState.OPEN,
        _ => EnumChatSocketState.CLOSING,
    };

    public void Connect()
    {
        isInitCreateChat = false;
        if (_webSocket == null) Run(_webSocket = Prepare()).Forget();
    }

    public void Close()
    {
        if (_webSocket is not { } line) return;
        // Cleared before the line ends, so that Run finds its line replaced and raises neither
        // OnSocketError nor OnClose.
        _webSocket = null;
        // An open line first sends what is queued. In any other state, aborting ends whatever Run
        // is waiting for.
        if (line.State == WebSocketState.Open) HangUp(line, sending).Forget();
        else line.Abort();
    }

    ClientWebSocket Prepare()
    {
        var line = new ClientWebSocket();
        // A proxy from the environment would also get connections to a server on this device.
        line.Options.Proxy = null;
        // A silent line is pinged after 10 seconds and given up after about 10 more without an
        // answer. Otherwise Receive could wait forever on a dead connection.
        line.Options.KeepAliveInterval = line.Options.KeepAliveTimeout = patience;
        // Without this, HttpStatusCode isn't kept and Run couldn't recognise a rejected token.
        line.Options.CollectHttpResponseDetails = true;
        line.Options.SetRequestHeader("Authorization", $"Bearer {VelmoChat._token}");
        line.Options.SetRequestHeader("channel", channel);
        line.Options.SetRequestHeader("app_id", VelmoChat._appId);
        // "1" means the first visit of the day. It must be read before Open calls Remember, which
        // makes today's answer "0".
        line.Options.SetRequestHeader("isDayFirstGuild", DayFirst.IsToday(VelmoChat._uid) ? "0" : "1");
        return line;
    }

    /// <summary>Opens the connection and receives frames until it ends.</summary>
    async Task Run(ClientWebSocket line)
    {
        bool isNormal = false;
        using (line)
        {
            try
            {
                // The address is parsed inside the try, so a malformed one ends as a socket error,
                // as does a timeout, which arrives as a cancellation.
                using (var end = new CancellationTokenSource(patience)) await Task.Run(() => line.ConnectAsync(new(VelmoChat._guildWebSocketUrl), end.Token));
                if (line == _webSocket) Open();
                // A replaced line is still read to its end, so that its closing can finish, but
                // its frames are dropped.
                while (await Receive(line) is { } frame)
                    if (line == _webSocket) Hear(frame);
                // Stays false after an error or any other close status, which tells listeners of
                // OnClose that they may reconnect.
                isNormal = line.CloseStatus == WebSocketCloseStatus.NormalClosure;
            }
            catch (Exception error) when (IsBroken(error))
            {
                if (line.HttpStatusCode == HttpStatusCode.Unauthorized) VelmoChat.Doubt.Raise();
                if (line == _webSocket) OnSocketError.Raise(this, error.Message);
            }
        }
        if (line != _webSocket) return;
        // Cleared before the event, so that a listener can call Connect at once.
        _webSocket = null;
        OnClose.Raise(this, isNormal);
    }

    void Open()
    {
        VelmoChat.Doubt.Settle();
        // Queued before OnOpen is raised, so that frames sent by its listeners follow the request
        // to enter.
        RequestChannelUser();
        DayFirst.Remember(VelmoChat._uid);
        OnOpen.Raise(this);
    }

    /// <summary>Waits for the next frame. Null if the server has closed the connection.</summary>
    static async Task<ReadOnlyMemory<byte>?> Receive(ClientWebSocket line)
    {
        // A frame may arrive in several parts, which are joined here. Each call has its own
        // buffer, so a returned frame isn't overwritten by the next.
        var frame = new ArrayBufferWriter<byte>();
        while (true)
        {
            var part = await line.ReceiveAsync(frame.GetMemory(), default).ConfigureAwait(false);
            frame.Advance(part.Count);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                // Answers only a close that the server began. If HangUp has already sent ours, the
                // state is Closed by now.
                if (line.State == WebSocketState.CloseReceived)
                    await line.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default).ConfigureAwait(false);
                return null;
            }
            if (part.EndOfMessage) return frame.WrittenMemory;
        }
    }

    /// <summary>Sends a frame after all earlier frames. False if the connection breaks.</summary>
    Task<bool> Send(string frame)
    {
        // Takes the socket now, not when the frame's turn comes, so a frame can't slip into a
        // later connection. Callers check for OPEN first, so it isn't null.
        var sent = SendAfter(sending, _webSocket!, frame);
        sending = sent;
        return sent;
    }

    static async Task<bool> SendAfter(Task others, ClientWebSocket line, string frame)
    {
        await others.ConfigureAwait(false);
        try
        {
            await line.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default).ConfigureAwait(false);
            return true;
        }
        catch (Exception error) when (IsBroken(error))
        {
            return false;
        }
    }

    /// <summary>Closes the connection after all frames are sent.</summary>
    static async Task HangUp(ClientWebSocket line, Task sending)
    {
        await sending.ConfigureAwait(false);
        try { await line.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default).ConfigureAwait(false); }
        catch (Exception error) when (IsBroken(error)) { }
    }

    static bool IsBroken(Exception error) =>
        error is WebSocketException or OperationCanceledException or IOException
            or ObjectDisposedException or InvalidOperationException or UriFormatException;
}

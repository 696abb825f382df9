using System.Text.Json.Nodes;
using Velmorra.Engine;

namespace Velmorra.Chat.Feature;

/// <summary>Sends and receives the messages of the chat.</summary>
public sealed partial class ChatImpl
{
    Task cleaning = Task.CompletedTask;

    public void ChangeNickname(string nickname) => this.nickname = nickname;

    public Task<EnumSendResult> SendMessage(ChatMessageType type, string message) => SendMessage<object?>(type, message, null);

    public async Task<EnumSendResult> SendMessage<T>(ChatMessageType type, string message, T extra_param)
    {
        if (SocketState != EnumChatSocketState.OPEN) return EnumSendResult.ERROR_SOCKET_NOT_OPEN;
        if (message == "") return EnumSendResult.ERROR_MESSAGE_EMPTY;
        if (message.Length > VelmoChat.MessageLimitLength) return EnumSendResult.ERROR_MESSAGE_LIMIT_LENGTH;
        var clean = Clean(cleaning, message);
        cleaning = clean;
        return await Broadcast(type, await clean, extra_param);
    }

    /// <summary>
    /// Hides the bad words in a text. Waits for earlier texts, so that the texts are sent in the order in which they were written.
    /// </summary>
    static async Task<string> Clean(Task others, string message)
    {
        var clean = BadWordFilter.AsyncFilter(message);
        await others;
        return await clean;
    }

    public Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extraJsonParam) => Broadcast(type, "", extraJsonParam);

    public void RequestChannelUser()
    {
        if (SocketState == EnumChatSocketState.OPEN) Send(ChatConvert.MessageToActionParam(VelmoChat._appId, EnumAction.ENTER, VelmoChat._uid)).Forget();
    }

    public void RequestHistory(long lastMessageTime)
    {
        if (SocketState != EnumChatSocketState.OPEN) return;
        var page = new JsonObject { ["channel_id"] = channel, ["lastItemTime"] = lastMessageTime };
        Send(ChatConvert.MessageToActionParam(VelmoChat._appId, EnumAction.HISTORY, VelmoChat._uid, page)).Forget();
    }

    async Task<EnumSendResult> Broadcast<T>(ChatMessageType type, string message, T extra) =>
        SocketState == EnumChatSocketState.OPEN
        && await Send(ChatConvert.MessageToJsonParam(VelmoChat._appId, channel, VelmoChat._uid, nickname, type, message, extra))
            ? EnumSendResult.SUCCESS
            : EnumSendResult.ERROR_SOCKET_NOT_OPEN;

    /// <summary>Handles a frame from the server. Ignores a frame that can't be read.</summary>
    void Hear(ReadOnlyMemory<byte> text)
    {
        try
        {
            if (JsonNode.Parse(text.Span) is JsonObject frame) Hear(frame);
        }
        catch (Exception error) when (ChatConvert.IsUnreadable(error))
        {
            Log.Warning($"A frame of the chat can't be read: {error.Message}");
        }
    }

    void Hear(JsonObject frame)
    {
        switch (ChatConvert.ParseReceiveType(frame))
        {
            case EnumAction.RECEIVED: OnMessage.Raise(this, ChatConvert.ParseReceivedMessage(frame)); break;
            case EnumAction.CONNECTED: OnNewUserConnected.Raise(this, ChatConvert.ParseReceiveConnected(frame)); break;
            case EnumAction.HISTORY: OnHistory.Raise(this, ChatConvert.ParseReceivedHistory(frame)); break;
            case EnumAction.ENTER: Enter(ChatConvert.ParseItems(frame["history"]?["items"])).Forget(); break;
            case EnumAction.ERROR or EnumAction.INVALID: OnError.Raise(this, ChatConvert.ParseReceiveError(frame)); break;
        }
    }

    /// <summary>
    /// Raises an event for each of the latest messages, the oldest first. The server sends these messages when the game enters the chat.
    /// </summary>
    async Task Enter(List<ReceiveMessage> newestFirst)
    {
        for (int i = newestFirst.Count - 1; i >= 0; i--) OnMessage.Raise(this, newestFirst[i]);
        OnEnter.Raise(this);
        await Async.NextFrame();
        isInitCreateChat = true;
    }
}

namespace Velmorra.Chat;

/// <summary>A line to the chat of one team. Events come on the main thread.</summary>
public interface IChat
{
    event Action? OnOpen;

    /// <summary>All that was said lately has been told; what follows is new.</summary>
    event Action? OnEnter;
    event Action<ReceiveMessage>? OnMessage;

    /// <summary>Why it couldn't be opened, or broke. <see cref="OnClose"/> follows.</summary>
    event Action<string>? OnSocketError;
    event Action<ReceiveError>? OnError;

    /// <summary>True if the other side wants nobody back. Not called after <see cref="Close"/>.</summary>
    event Action<bool>? OnClose;
    event Action<ReceiveHistory>? OnHistory;

    /// <summary>Nothing of the past is under way.</summary>
    bool isInitCreateChat { get; set; }
    EnumChatSocketState SocketState { get; }

    /// <summary>The team.</summary>
    string Channel { get; }

    /// <summary>For good, whatever the line is doing.</summary>
    void Close();

    /// <summary>Also again, after the line broke.</summary>
    void Connect();

    Task<EnumSendResult> SendMessage(ChatMessageType type, string message);
    Task<EnumSendResult> SendMessage<T>(ChatMessageType type, string message, T extra_param);
    Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extraJsonParam);

    /// <summary>Enters the chat, which answers with what was said lately. A line that opens does so by itself.</summary>
    void RequestChannelUser();

    /// <param name="lastMessageTime">Brings what was said before.</param>
    void RequestHistory(long lastMessageTime);

    /// <summary>For all that is said from now on.</summary>
    void ChangeNickname(string nickname);
}

namespace Velmorra.Chat;

/// <summary>The connection to the chat of one team. Events come on the main thread.</summary>
public interface IChat
{
    event Action? OnOpen;

    /// <summary>Raised when the latest messages have arrived. Every message after that is new.</summary>
    event Action? OnEnter;
    event Action<ReceiveMessage>? OnMessage;

    /// <summary>Raised with the reason when the connection breaks or can't be opened. <see cref="OnClose"/> follows.</summary>
    event Action<string>? OnSocketError;
    event Action<ReceiveError>? OnError;

    /// <summary>
    /// Raised when the connection has ended. The value is true if the game shouldn't reconnect. Not raised after <see cref="Close"/>.
    /// </summary>
    event Action<bool>? OnClose;
    event Action<ReceiveHistory>? OnHistory;

    /// <summary>Whether the game can ask for older messages. False while any old messages are still loading.</summary>
    bool isInitCreateChat { get; set; }
    EnumChatSocketState SocketState { get; }

    /// <summary>The team's id.</summary>
    string Channel { get; }

    /// <summary>Closes the connection for good, whatever state it is in.</summary>
    void Close();

    /// <summary>Opens the connection. Can be called again after the connection breaks.</summary>
    void Connect();

    Task<EnumSendResult> SendMessage(ChatMessageType type, string message);
    Task<EnumSendResult> SendMessage<T>(ChatMessageType type, string message, T extra_param);
    Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extraJsonParam);

    /// <summary>Enters the chat, and asks the server for the latest messages. Called automatically when the connection opens.</summary>
    void RequestChannelUser();

    /// <param name="lastMessageTime">Unix milliseconds. The server sends messages from before this time.</param>
    void RequestHistory(long lastMessageTime);

    /// <summary>Changes the name under which later messages are sent.</summary>
    void ChangeNickname(string nickname);
}

using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>Sends the player's texts, and finds out whether they reach the team.</summary>
public sealed partial class ChatManager
{
    const int LongestText = 100;

    /// <summary>A sent text that hasn't come back yet. The server sends each text to the whole team, including the sender.</summary>
    /// <param name="Connection">The number of the connection that sent the text.</param>
    /// <param name="After">The time of the newest card when the text was sent. The text comes back with a later time.</param>
    sealed record Unheard(string Text, int Connection, long After)
    {
        public TaskCompletionSource Heard { get; } = new();
        public bool IsAwaited { get; set; } = true;
        public long After { get; set; } = After;
    }

    readonly List<Unheard> unheard = [];

    /// <summary>Sends a text, and waits until it comes back from the server. False if it doesn't come back in time.</summary>
    /// <param name="message">The text. It is cut to the length that the input field allows.</param>
    public async Task<bool> Send(string message)
    {
        if (_chat is not { } chat)
        {
            Connect();
            return false;
        }
        // Nothing is sent before the old messages have come, because they may already include this text.
        if (!IsReady) return false;
        string text = TeamTexts.ByteSubstring(message, 0, LongestText);
        // A text isn't sent twice over the same connection, because the server may only be slow to answer.
        var said = unheard.Find(said => said.Text == text && said.Connection == connection && !said.IsAwaited);
        if (said != null) said.IsAwaited = true;
        else
        {
            unheard.Add(said = new(text, connection, Cards.Keys.LastOrDefault()));
            if (await chat.SendMessage(ChatMessageType.MESSAGE, text, new ChatExtraParam()) != EnumSendResult.SUCCESS)
            {
                unheard.Remove(said);
                return false;
            }
        }
        await Task.WhenAny(said.Heard.Task, Task.Delay(NetworkManager.Patience));
        said.IsAwaited = false;
        return said.Heard.Task.IsCompleted;
    }

    /// <summary>
    /// Notes that one of the player's texts has come back from the server. Texts come back in the order in which they were sent.
    /// </summary>
    void HearOwn(ReceiveMessage message)
    {
        if (message.Type != ChatMessageType.MESSAGE || message.uid != PlayerDataManager.UserID
            || unheard.Find(said => said.After < message.timestamp) is not { } heard)
            return;
        unheard.Remove(heard);
        // The server may repeat this message among the old ones. Without this, the repeat would count as the player's next text.
        foreach (var later in unheard) later.After = Math.Max(later.After, message.timestamp);
        heard.Heard.TrySetResult();
        if (!heard.IsAwaited) View.HearLate(heard.Text);
    }

    /// <summary>
    /// Forgets texts that were sent over an earlier connection. They are lost, because they weren't among the old messages.
    /// </summary>
    void ForgetLost() => unheard.RemoveAll(said => said.Connection != connection);

    async Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extra)
    {
        if (_chat is { } chat) return await chat.SendCustomMessage(type, extra);
        Connect();
        return EnumSendResult.ERROR_PARAMS;
    }
}

using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>Sends what the player writes, and finds out whether the team has got it.</summary>
public sealed partial class ChatManager
{
    const int LongestText = 100;

    /// <summary>A text that the player has sent and the server hasn't sent back to the whole team yet.</summary>
    /// <param name="Connection">The number of the connection over which it was sent.</param>
    /// <param name="After">The time of the newest card when it was sent: the text comes back with a later one.</param>
    sealed record Unheard(string Text, int Connection, long After)
    {
        public TaskCompletionSource Heard { get; } = new();
        public bool IsAwaited { get; set; } = true;
        public long After { get; set; } = After;
    }

    readonly List<Unheard> unheard = [];

    /// <summary>
    /// Sends a text and waits until it comes back from the server. False if it doesn't: a dead connection accepts texts for a while.
    /// </summary>
    /// <param name="message">The text. What is longer than the input field allows is cut off.</param>
    public async Task<bool> Send(string message)
    {
        if (_chat is not { } chat)
        {
            Connect();
            return false;
        }
        // Until the old messages have come, nobody knows whether the team has got this text already.
        if (!IsReady) return false;
        string text = TeamTexts.ByteSubstring(message, 0, LongestText);
        // A text that was sent over the present connection isn't sent again: the server may have it, and only be slow to answer.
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

    /// <summary>Notes that a text of the player's has come back. Texts do so in the order in which they were sent.</summary>
    void HearOwn(ReceiveMessage message)
    {
        if (message.Type != ChatMessageType.MESSAGE || message.uid != PlayerDataManager.UserID
            || unheard.Find(said => said.After < message.timestamp) is not { } heard)
            return;
        unheard.Remove(heard);
        // The server may send this message again with the older ones. Then it mustn't be taken for the player's next text.
        foreach (var later in unheard) later.After = Math.Max(later.After, message.timestamp);
        heard.Heard.TrySetResult();
        if (!heard.IsAwaited) View.HearLate(heard.Text);
    }

    /// <summary>Forgets texts that were sent over an earlier connection. All old messages have come, so these texts are lost.</summary>
    void ForgetLost() => unheard.RemoveAll(said => said.Connection != connection);

    async Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extra)
    {
        if (_chat is { } chat) return await chat.SendCustomMessage(type, extra);
        Connect();
        return EnumSendResult.ERROR_PARAMS;
    }
}

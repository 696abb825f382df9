using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>What the player says.</summary>
public sealed partial class ChatManager
{
    const int LongestText = 100;

    /// <summary>A text of the player's that the team hasn't told back yet.</summary>
    /// <param name="Line">The one that took it.</param>
    /// <param name="After">The newest card when it was sent: the team tells it later than that.</param>
    sealed record Unheard(string Text, int Line, long After)
    {
        public TaskCompletionSource Heard { get; } = new();
        public bool IsAwaited { get; set; } = true;
        public long After { get; set; } = After;
    }

    readonly List<Unheard> unheard = [];

    /// <summary>False if nobody seems to have heard it. A line that is dead takes texts for a while.</summary>
    /// <param name="message">What is longer than the input takes is cut.</param>
    public async Task<bool> Send(string message)
    {
        if (_chat is not { } chat)
        {
            Connect();
            return false;
        }
        // Before the past is told, nobody knows whether the team has heard it already.
        if (!IsReady) return false;
        string text = TeamTexts.ByteSubstring(message, 0, LongestText);
        // As long as the line stands it may only be slow: what it has taken needn't be said again.
        var said = unheard.Find(said => said.Text == text && said.Line == line && !said.IsAwaited);
        if (said != null) said.IsAwaited = true;
        else
        {
            unheard.Add(said = new(text, line, Cards.Keys.LastOrDefault()));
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

    /// <summary>Texts come back in the order in which they were sent.</summary>
    void HearOwn(ReceiveMessage message)
    {
        if (message.Type != ChatMessageType.MESSAGE || message.uid != PlayerDataManager.UserID || unheard.Find(said => said.After < message.timestamp) is not { } heard) return;
        unheard.Remove(heard);
        // The past may tell this one again.
        foreach (var later in unheard) later.After = Math.Max(later.After, message.timestamp);
        heard.Heard.TrySetResult();
        if (!heard.IsAwaited) View.HearLate(heard.Text);
    }

    /// <summary>The past has been told: what an earlier line took and the team doesn't know is lost.</summary>
    void ForgetLost() => unheard.RemoveAll(said => said.Line != line);

    async Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extra)
    {
        if (_chat is { } chat) return await chat.SendCustomMessage(type, extra);
        Connect();
        return EnumSendResult.ERROR_PARAMS;
    }
}

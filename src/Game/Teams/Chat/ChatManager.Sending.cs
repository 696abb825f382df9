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
    /// <param name="After">The newest card when it was sent.</param>
    sealed record Unheard(long After)
    {
        public TaskCompletionSource Heard { get; } = new();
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
        var said = new Unheard(Cards.Keys.LastOrDefault());
        unheard.Add(said);
        if (await chat.SendMessage(ChatMessageType.MESSAGE, TeamTexts.ByteSubstring(message, 0, LongestText), new ChatExtraParam()) == EnumSendResult.SUCCESS)
            await Task.WhenAny(said.Heard.Task, Task.Delay(NetworkManager.Patience));
        return !unheard.Remove(said);
    }

    /// <summary>Texts come back in the order in which they were sent.</summary>
    void HearOwn(ReceiveMessage message)
    {
        if (message.Type != ChatMessageType.MESSAGE || message.uid != PlayerDataManager.UserID || unheard.Find(said => said.After < message.timestamp) is not { } heard) return;
        unheard.Remove(heard);
        heard.Heard.TrySetResult();
    }

    async Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extra)
    {
        if (_chat is { } chat) return await chat.SendCustomMessage(type, extra);
        Connect();
        return EnumSendResult.ERROR_PARAMS;
    }
}

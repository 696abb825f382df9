using Community.Guild.Data;
using Velmorra.Chat;

namespace Velmorra.Teams;

/// <summary>What the player says.</summary>
public sealed partial class ChatManager
{
    const int LongestText = 100;

    /// <summary>False if nobody could hear it.</summary>
    /// <param name="message">What is longer than the input takes is cut.</param>
    public async Task<bool> Send(string message)
    {
        if (_chat is { } chat) return await chat.SendMessage(ChatMessageType.MESSAGE, TeamTexts.ByteSubstring(message, 0, LongestText), new ChatExtraParam()) == EnumSendResult.SUCCESS;
        Connect();
        return false;
    }

    async Task<EnumSendResult> SendCustomMessage<T>(ChatMessageType type, T extra)
    {
        if (_chat is { } chat) return await chat.SendCustomMessage(type, extra);
        Connect();
        return EnumSendResult.ERROR_PARAMS;
    }
}

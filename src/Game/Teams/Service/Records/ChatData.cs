namespace Velmorra.Guild.Net;

public sealed class CommonChatData
{
    public ChatData? chat_data;
}

/// <summary>A notice for the team's chat, such as that somebody has joined.</summary>
public sealed class ChatData
{
    public string? app_id, channel_id;
    public int uid;
    public string? name, message;
    public int message_type;
    public ChatDataExtraParam? extra_param;
}

/// <summary>The member whom the notice is about.</summary>
public sealed class ChatDataExtraParam
{
    public int memberID;
    public string? memberName;
}

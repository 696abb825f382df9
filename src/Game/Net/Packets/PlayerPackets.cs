namespace Velmorra.Net;

public sealed class RequestPacket_SetUserNickname : ReqBase
{
    public string nickname = "";
}

public sealed class RequestPacket_GuildGlobalRank : ReqBase
{
    public int guild_id;
}

/// <summary>Takes a life that a team member has sent to the player.</summary>
public sealed class ReceiveHelpList : ReqBase
{
    public long request_timestamp;
    public int sender_uid;
    public int message_type;
}

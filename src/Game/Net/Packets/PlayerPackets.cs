namespace Velmorra.Net;

public sealed class RequestPacket_SetUserNickname : ReqBase
{
    public string nickname = "";
}

public sealed class RequestPacket_GuildGlobalRank : ReqBase
{
    public int guild_id;
}

/// <summary>Asks for a heart that a team member has sent.</summary>
public sealed class ReceiveHelpList : ReqBase
{
    public long request_timestamp;
    public int sender_uid;
    public int message_type;
}
